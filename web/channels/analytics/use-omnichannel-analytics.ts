/*
 * Gives a channel's screens a set of tracking functions with the channel name and the referring
 * location already filled in. The hook reads that location from the router state and builds the
 * set, whose functions pass through one shared click helper, except for setup events, which have
 * their own sender. The hooks at the end only fix the channel name.
 */
import { useMemo } from "react";
import { useLocation } from "react-router";
import type { EventProperties } from "@/services/analytics/product/tracking-plan-client";
import { type ChannelAnalyticsAction, trackChannelButtonClicked, trackChannelSetupEvent } from "./channel-events";

function createChannelTracking(channel: string, referringLocation: string | undefined) {
  // A `referring_location` among the properties would replace the one from the router.
  const click = (action: ChannelAnalyticsAction, location: string, properties?: EventProperties) =>
    trackChannelButtonClicked(channel, action, location, { referring_location: referringLocation, ...properties });
  // Takes the action first and returns the tracker, for buttons that report nothing beyond their
  // location and placement.
  const placedClick = (action: ChannelAnalyticsAction) => (location: string, placement?: string) =>
    click(action, location, { placement });

  return {
    trackChannelSetupButtonClicked: (location: string, actionStatus?: string, placement?: string) =>
      click("setup_account", location, { action_status: actionStatus, placement }),
    // For actions without a function of their own; here the caller names the action.
    trackChannelActionButtonClicked: (
      location: string,
      action: ChannelAnalyticsAction,
      actionStatus?: string,
      placement?: string,
    ) => click(action, location, { action_status: actionStatus, placement }),
    trackChannelManageAccessButtonClicked: placedClick("manage_access"),
    trackChannelDisconnectAccountButtonClicked: (location: string, actionStatus?: string) =>
      click("disconnect_account", location, { action_status: actionStatus }),
    trackContactAdminButtonClicked: (location: string, contactReason: string, placement?: string) =>
      click("contact_admin", location, { contact_reason: contactReason, placement }),
    trackHelpCenterButtonClicked: placedClick("help_center"),
    trackAddNewNumberButtonClicked: placedClick("add_new_number"),
    trackPortNumberButtonClicked: placedClick("port_number"),
    trackContactSupportButtonClicked: (location: string, contactReason: string) =>
      click("contact_support", location, { contact_reason: contactReason }),
    trackTestChannelButtonClicked: (location: string) => click("test", location),
    // `context` is passed separately, so its keys cannot overwrite the placement or the event
    // name.
    trackSetupEventTriggered: (
      location: string,
      placement: string,
      setupEventName: string,
      context?: EventProperties,
    ) =>
      trackChannelSetupEvent(
        channel,
        "setup",
        location,
        {
          referring_location: referringLocation,
          placement,
          setup_event_name: setupEventName,
        },
        context,
      ),
  };
}

/** The analytics events of one channel's screens. The first argument of each says where, such as `settings`. */
export function useOmnichannelAnalytics(channel: string) {
  // The state is null unless the navigation set one, hence the optional chaining. The annotation
  // gives a type to a value that the router leaves unchecked.
  const referringLocation: string | undefined = useLocation().state?.referring_location;
  // The same functions are returned between renders until the channel or the referring location
  // changes, so they can be listed as effect dependencies.
  return useMemo(() => createChannelTracking(channel, referringLocation), [channel, referringLocation]);
}

export const useMessengerAnalytics = () => useOmnichannelAnalytics("messenger");
export const useSmsAnalytics = () => useOmnichannelAnalytics("sms");
export const useTwilioAnalytics = () => useOmnichannelAnalytics("twilio");
export const useWhatsAppAnalytics = () => useOmnichannelAnalytics("whatsapp");
