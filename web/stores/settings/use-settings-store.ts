/*
 * Combines the settings dialogs with what is remembered about channels, verification codes and
 * phone numbers in one store shared by all tabs. One object of defaults decides what is persisted:
 * its keys form the persisted list, and its values fill the gaps in stored data when the page
 * loads. Dialogs and the connecting flag stay outside it and so begin afresh after a reload.
 * Starting a cooldown stores an end time rather than a running count, from which the remaining
 * seconds are worked out on demand.
 */
import { toMerged } from "es-toolkit";
import { createPersistedStore } from "../persist-store";
import { createSettingsModals, type SettingsModals } from "./settings-modals";

/**
 * In milliseconds, because it is added to the current time.
 */
const RESEND_COOLDOWN = 60_000;

type GuidedChannel = "messenger" | "twilio" | "whatsapp" | "instagram" | "telegram";
type VerificationMethod = "SMS" | "VOICE";

interface ChannelTestGuide {
  displayed: boolean;
  /** The first page, number, account or bot that was connected on this device. */
  firstConnectedAssetId?: string;
}

interface SettingsStore extends SettingsModals {
  twilioUserGuideDisplayed: boolean;
  messengerUserGuideDisplayed: boolean;
  whatsAppBannerDismissed: boolean;
  /** A WhatsApp business account is being connected. */
  whatsAppConnectingWaba: boolean;
  /**
   * The phone numbers lie two levels down, which is why this field has an entry depth of 2: tabs
   * that start cooldowns for different numbers then keep each other's entries.
   */
  whatsAppVerification: {
    /** In milliseconds since the epoch. */
    resendAvailableAtByPhoneNumberId: Record<string, number>;
    lastMethodByPhoneNumberId: Record<string, VerificationMethod>;
  };
  channelTestGuide: Record<GuidedChannel, ChannelTestGuide>;
  smsPhoneNumbers: { lastSelectedPhoneNumberId: string | null; isDetailsPanelCollapsed: boolean };

  // Persisted slices hold only data, so their actions stand beside them.
  setTwilioUserGuideDisplayed: (value: boolean) => void;
  setMessengerUserGuideDisplayed: (value: boolean) => void;
  setWhatsAppBannerDismissed: (value: boolean) => void;
  setWhatsAppConnectingWaba: (value: boolean) => void;
  setChannelTestGuideDisplayed: (channel: GuidedChannel) => () => void;
  setFirstConnectedChannelAssetId: (channel: GuidedChannel) => (assetId: string) => void;
  startResendCooldown: (phoneNumberId: string, method: VerificationMethod) => void;
  getLastSelectedPhoneNumberId: () => string | null;
  setLastSelectedPhoneNumberId: (id: string | null) => void;
  setIsDetailsPanelCollapsed: (value: boolean) => void;
}

/**
 * A field added here is persisted without further steps. The satisfies check keeps the exact keys,
 * which the type of the persisted list relies on; an annotation would widen them to all of the
 * store's fields.
 */
const PERSISTED_DEFAULTS = {
  twilioUserGuideDisplayed: false,
  messengerUserGuideDisplayed: false,
  whatsAppBannerDismissed: false,
  whatsAppVerification: { resendAvailableAtByPhoneNumberId: {}, lastMethodByPhoneNumberId: {} },
  channelTestGuide: {
    messenger: { displayed: false },
    twilio: { displayed: false },
    whatsapp: { displayed: false },
    instagram: { displayed: false },
    telegram: { displayed: false },
  },
  smsPhoneNumbers: { lastSelectedPhoneNumberId: null, isDetailsPanelCollapsed: true },
} satisfies Partial<SettingsStore>;

/** The client state of the settings screens: open dialogs, and what this device has seen of each channel. */
export const useSettingsStore = createPersistedStore<SettingsStore>({
  name: "Settings",
  create(set, get) {
    // The deep merge returns a new object and keeps what the change leaves out, so marking a guide
    // as displayed preserves that channel's asset id and the other channels.
    const updateGuide = (channel: GuidedChannel, change: Partial<ChannelTestGuide>) =>
      set(({ channelTestGuide }) => ({ channelTestGuide: toMerged(channelTestGuide, { [channel]: change }) }));
    const updateSms = (change: Partial<SettingsStore["smsPhoneNumbers"]>) =>
      set(({ smsPhoneNumbers }) => ({ smsPhoneNumbers: { ...smsPhoneNumbers, ...change } }));
    return {
      ...PERSISTED_DEFAULTS,
      ...createSettingsModals(set),
      whatsAppConnectingWaba: false,
      setTwilioUserGuideDisplayed: (twilioUserGuideDisplayed) => set({ twilioUserGuideDisplayed }),
      setMessengerUserGuideDisplayed: (messengerUserGuideDisplayed) => set({ messengerUserGuideDisplayed }),
      setWhatsAppBannerDismissed: (whatsAppBannerDismissed) => set({ whatsAppBannerDismissed }),
      setWhatsAppConnectingWaba: (whatsAppConnectingWaba) => set({ whatsAppConnectingWaba }),
      // Takes the channel first and returns the action for it, so the result can be passed on as a
      // callback without arguments.
      setChannelTestGuideDisplayed: (channel) => () => updateGuide(channel, { displayed: true }),
      setFirstConnectedChannelAssetId: (channel) => (firstConnectedAssetId) =>
        updateGuide(channel, { firstConnectedAssetId }),
      // Sets the end time and the method in one change, leaving other numbers as they are. Started
      // at 1,000,000, the cooldown ends at 1,060,000; half a second later 59.5 seconds remain,
      // shown as 60. Starting again for the same number replaces its end time.
      startResendCooldown: (phoneNumberId, method) =>
        set(({ whatsAppVerification }) => ({
          whatsAppVerification: toMerged(whatsAppVerification, {
            resendAvailableAtByPhoneNumberId: { [phoneNumberId]: Date.now() + RESEND_COOLDOWN },
            lastMethodByPhoneNumberId: { [phoneNumberId]: method },
          }),
        })),
      // Reads the state at the moment of the call, so calling it doesn't subscribe a component to
      // later changes.
      getLastSelectedPhoneNumberId: () => get().smsPhoneNumbers.lastSelectedPhoneNumberId,
      setLastSelectedPhoneNumberId: (lastSelectedPhoneNumberId) => updateSms({ lastSelectedPhoneNumberId }),
      setIsDetailsPanelCollapsed: (isDetailsPanelCollapsed) => updateSms({ isDetailsPanelCollapsed }),
    };
  },
  persisted: Object.keys(PERSISTED_DEFAULTS) as (keyof typeof PERSISTED_DEFAULTS)[],
  entryDepth: { whatsAppVerification: 2 },
  // Merges deeply, because replacing a stored field whole would lose defaults nested in it. If
  // only the twilio guide was saved, the other channels still get their entries with displayed
  // false.
  merge: (saved) => toMerged(PERSISTED_DEFAULTS, saved),
});

/** The same store, for use outside components. @alias */
export const settingsStore = useSettingsStore;

/** Whole seconds until another verification code may be requested. */
export const getResendSecondsLeft = (resendAvailableAt: number | undefined, now = Date.now()): number =>
  Math.max(0, Math.ceil(((resendAvailableAt ?? now) - now) / 1000));
