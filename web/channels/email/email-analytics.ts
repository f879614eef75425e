/*
 * Sends the email channel's analytics events, so that callers pass only what varies, such as the
 * type of address or where it is shown. Events about the forwarding set-up derive their flow
 * source from the placement, in one case by way of the settings store; the others use a fixed
 * source or none.
 */
import { metaStorage } from "@/foundation/storage/meta.instance";
import { track } from "@/services/analytics/analytics.instance";
import type { ForwardingFlowSource } from "@/stores/settings/settings-modals";
import { settingsStore } from "@/stores/settings/use-settings-store";

type EmailChannelType = "forwarding-address" | "reply-address" | "domain";

/** Where a piece of the forwarding set-up is shown. */
export type ForwardingPlacement = "list" | "modal" | "setup_modal" | "onboarding";

/** The set-up dialog may have been opened from the onboarding; the table and its other dialogs can't have been. */
function getFlowSource(placement: ForwardingPlacement): ForwardingFlowSource {
  // Read from the store at the moment of the event, so it reflects the latest value without a
  // hook.
  if (placement === "setup_modal") return settingsStore.getState().forwardingAddresses.setupFlowSource;
  return placement === "onboarding" ? "onboarding" : "settings";
}

/**
 * The placement "modal" gives the source "settings", whereas "setup_modal" gives whatever the
 * store holds.
 */
const describePlacement = (placement: ForwardingPlacement) => ({
  email_forwarding_flow_source: getFlowSource(placement),
  placement,
});

export const trackAddModalOpened = (type: EmailChannelType, placement: "list" | "reply_address_modal" = "list") =>
  track().emailChannelAddModalOpened({ email_channel_type: type, email_forwarding_flow_source: "settings", placement });

export const trackEditModalOpened = (
  type: EmailChannelType,
  source: "forwarding_cell" | "reply_cell" | "status_cell" | "action_menu",
) =>
  track().emailChannelEditModalOpened({
    email_channel_source: source,
    email_channel_type: type,
    email_forwarding_flow_source: "settings",
  });

/**
 * A null entrance source is turned into undefined, so the event never carries null.
 */
export const trackCreated = (type: EmailChannelType) =>
  track().emailChannelCreated({
    email_channel_type: type,
    reporting_source: metaStorage().getEntranceSource() ?? undefined,
  });

export const trackEdited = (type: EmailChannelType) => track().emailChannelEdited({ email_channel_type: type });

export const trackDeleted = (type: EmailChannelType) => track().emailChannelDeleted({ email_channel_type: type });

export const trackAddressCopied = (placement: ForwardingPlacement) =>
  track().emailChannelFwAddressCopied(describePlacement(placement));

/**
 * Without a method the selection property is passed as undefined.
 */
export const trackInstructionsOpened = (placement: ForwardingPlacement, method?: "auto_detected" | "manual") =>
  // The tracking plan spells the property this way.
  track().emailChannelFwInstructionsOpened({ ...describePlacement(placement), email_chanel_selection_method: method });
