/*
 * Asks for feedback on the report in a banner, and offers a header button that opens the same
 * banner by hand. Both components share the state of `ChatTopicsFeedbackProvider`, so they must be
 * rendered below it. The banner appears by itself once that state says it is due, or at once after
 * a click on the button. Either way, closing it or following one of its links dismisses it.
 */
import { useEffect, useRef } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { ChatTopicsIllustration } from "@/design-system/illustration/ChatTopicsIllustration";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { MessageShare } from "@/icons/lib/MessageShare";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { useBannerInteractions } from "../../banners/use-banner-interactions";
import styles from "./ChatTopicsFeedbackBanner.module.css";
import { useChatTopicsFeedback } from "./ChatTopicsFeedbackProvider";

const BANNER_ID = "chat-topics-feedback";
/**
 * Written in snake case to serve as a shorthand property in the tracking payloads.
 */
const feedback_modal_name = "chat_topics_feedback";

const trackTriggered = (reason: "auto_display" | "manual_click") =>
  track().reportsFeedbackModalTriggered({ feedback_modal_name, feedback_modal_trigger_reason: reason });

const useMayGiveFeedback = () => usePermissionState(Permission.AccessChatTopicsFeedbackBanner).hasPermission;

export function AddFeedbackButton() {
  const { showFeedbackModal } = useChatTopicsFeedback();
  // In a narrow header the label would leave no room for the title.
  const isNarrow = useMediaQuery("(width <= 600px)");
  // The check comes after the other hooks, so that a change of permission doesn't alter which
  // hooks run.
  if (!useMayGiveFeedback()) return null;
  function open() {
    showFeedbackModal();
    trackTriggered("manual_click");
  }
  if (isNarrow)
    return <Button kind="secondary" size="sm" icon={MessageShare} tooltipContent="Add feedback" onClick={open} />;
  return (
    <Button kind="secondary" size="sm" onClick={open}>
      Add feedback
    </Button>
  );
}

export function ChatTopicsFeedbackBanner() {
  const { isFeedbackModalOpened, shouldShowFeedbackBanner, hideFeedbackModal } = useChatTopicsFeedback();
  const { dismissed, dismissBanner } = useBannerInteractions(BANNER_ID);
  // The permission hook must stay first in this chain: behind a condition that can be false, it
  // would be skipped on some renders, which breaks React's rules.
  const isDue = useMayGiveFeedback() && shouldShowFeedbackBanner && !dismissed;
  // A banner opened with the button has been tracked as a manual click already, so it doesn't
  // count as shown by itself.
  const isShownByItself = isDue && !isFeedbackModalOpened;
  // A ref, since it has to outlast renders without causing one. It limits the automatic display to
  // one event per mount, even if `isShownByItself` turns false and true again.
  const wasTracked = useRef(false);
  useEffect(() => {
    if (!isShownByItself || wasTracked.current) return;
    wasTracked.current = true;
    trackTriggered("auto_display");
  }, [isShownByItself]);
  // Opening by hand overrides an earlier dismissal: with `dismissed` set, `isDue` is false, but
  // the banner still shows while `isFeedbackModalOpened` is true.
  if (!isDue && !isFeedbackModalOpened) return null;

  const { hostName, hostAvatar, scheduleCallUrl, formUrl } = getConfig().reportsFeedback;
  // Both calls are needed. Dismissing alone would leave a banner opened by hand on screen, and
  // hiding alone would leave one that is due.
  function close() {
    dismissBanner(BANNER_ID);
    hideFeedbackModal();
  }
  // Following a link counts as an answer, so the banner closes as well and doesn't ask again by
  // itself.
  function follow(url: string, action: "schedule_call" | "write_feedback") {
    openExternalUrl(url);
    track().reportsFeedbackModalClicked({ feedback_modal_name, action });
    close();
  }
  return (
    <section aria-label="Feedback" className={styles.banner}>
      <PromoBanner
        kind="dark"
        primaryButton={{ label: "Schedule a call", handleClick: () => follow(scheduleCallUrl, "schedule_call") }}
        secondaryButton={{ label: "Write your feedback", handleClick: () => follow(formUrl, "write_feedback") }}
        additionalContent={<ChatTopicsIllustration />}
        additionalContentClassName={styles.banner__illustration}
        onClose={close}
      >
        <div className={styles.banner__greeting}>
          <Avatar size="sm" type={hostAvatar ? "image" : "text"} src={hostAvatar} text={hostName} />
          <Heading as="h2" size="xs">
            Hi 👋 Is anything missing?
          </Heading>
        </div>
        <Text as="div">I'm {hostName} from the reports team.</Text>
        <Text as="div">
          Want to tell us how we can make your job easier with Chat topics? Join a 30-min call to share your experience!
        </Text>
      </PromoBanner>
    </section>
  );
}
