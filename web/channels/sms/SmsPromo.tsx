/*
 * Promotes SMS to workspaces that don't use it yet and offers to move an existing number. Both
 * promos spread the same copy into the channel promo and differ only in their actions: one asks
 * for early access, the other leads to the new number screen or, through the transfer line, to the
 * support chat.
 */
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { LinkButton } from "@/design-system/link/LinkButton";
import { Text } from "@/design-system/text/Text";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useSmsAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelPromo } from "../kit/ChannelPromo";
import { requestEarlyAccess } from "./request-early-access";
import styles from "./Sms.module.css";

/**
 * The const assertion keeps channel as the literal "sms" rather than any string, even after the
 * object is spread into props.
 */
const PROMO = {
  channel: "sms",
  title: "Reach customers over SMS before they have to ask",
  description:
    "Get a number or bring your own, and handle texts in your inbox.\nAutomate outreach like order updates or appointment reminders.",
} as const;

/** For a workspace that can't have SMS yet. */
export function SmsComingSoon() {
  return (
    <ChannelPromo
      {...PROMO}
      actions={
        <Button kind="primary" onClick={() => requestEarlyAccess("coming_soon_settings")}>
          Request early access
        </Button>
      }
    />
  );
}

/** For a workspace without a number. */
export function SmsPromo() {
  const analytics = useSmsAnalytics();
  return (
    <ChannelPromo
      {...PROMO}
      actions={
        <div className={styles["promo-actions"]}>
          <RouteButton
            kind="primary"
            to={smsPaths.newNumber}
            onClick={() => analytics.trackAddNewNumberButtonClicked("settings", "empty_state")}
          >
            Get a number
          </RouteButton>
          <PortNumberLine location="settings" placement="empty_state" />
        </div>
      }
    />
  );
}

/**
 * Location and placement only go to analytics and change nothing on screen. SmsPromo passes
 * "settings" and "empty_state", the same pair that its own button reports.
 */
export function PortNumberLine({ location, placement }: { location: string; placement: string }) {
  const analytics = useSmsAnalytics();
  const supportChat = useWidgetState();

  // A transfer goes through the support chat instead of a form: the click is tracked, then the
  // widget is toggled from its current state with a drafted message.
  function askSupport() {
    analytics.trackPortNumberButtonClicked(location, placement);
    toggleChatWidget(supportChat, { messageDraft: "Hi, I want to port my number to Ruxo" });
  }

  return (
    <Text as="p" size="sm" className={styles.muted}>
      Already have a business number? <LinkButton onClick={askSupport}>Transfer it to Ruxo</LinkButton>
    </Text>
  );
}
