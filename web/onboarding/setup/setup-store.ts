import { create } from "zustand";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";

export interface ChannelPreviewEntry {
  key: string;
  label: string;
  /** `ruxo` for the product's own entry, else a channel. */
  iconKey: string;
  contactName?: string;
  message?: string;
  avatarSrc?: string;
}

interface PreviewCaption {
  pillText?: string;
}

/** The customer's chat widget, set by the wizard's preview settings. */
export interface WidgetPreview extends PreviewCaption {
  type: "widget";
}

export interface AssetPreview extends PreviewCaption {
  type: "asset";
  element: "image" | "video";
  src: string;
  /** In pixels. */
  width: number;
  height: number | "auto";
  noPadding: boolean;
  noRadius: boolean;
  anchorBottom: boolean;
  /** `inset` stands on a panel of its own. */
  variant: "full" | "inset";
}

export interface ChannelsPreview extends PreviewCaption {
  type: "channels";
  channels: ChannelPreviewEntry[];
}

export interface IntentOverviewPreview extends PreviewCaption {
  type: "intent-overview";
  intent: OnboardingIntent;
  /** A new number plays the animation again. */
  runId: number;
  hasSelection: boolean;
}

export interface ReplyIdentityPreview {
  type: "reply-identity";
  displayName: string;
  noPadding?: boolean;
  verticalAlign?: "bottom";
}

/** What a set-up step shows beside its form. */
export type ActivePreview =
  WidgetPreview | AssetPreview | ChannelsPreview | IntentOverviewPreview | ReplyIdentityPreview;

interface SetupStore {
  /** The wizard ended without being able to complete the set-up. */
  isSetupSkipped: boolean;
  activePreview: ActivePreview | null;
  skipSetup: () => void;
  setActivePreview: (preview: ActivePreview | null) => void;
}

export const useSetupStore = create<SetupStore>((set) => ({
  isSetupSkipped: false,
  activePreview: null,
  skipSetup: () => set({ isSetupSkipped: true }),
  setActivePreview: (activePreview) => set({ activePreview }),
}));
