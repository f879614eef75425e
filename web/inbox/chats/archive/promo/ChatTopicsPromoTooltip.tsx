/*
 * Decides whether to show a tooltip that advertises the chat topics report, and attaches it to the
 * Reports navigation item. The outer component gathers the conditions from permissions, stores and
 * the archive's filters, and asks for the topics status once they all hold. The inner one mounts
 * after that, highlights the anchor and reports the display. Its buttons write to the
 * notifications store, which the outer component watches, so an answer there takes the tooltip
 * away.
 */
import { useEffect, useState } from "react";
import { useNavigate } from "react-router";
import { ChatTopicsIllustration } from "@/design-system/illustration/ChatTopicsIllustration";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TooltipMedia } from "@/design-system/tooltip/TooltipMedia";
import tourStyles from "@/design-system/tour/tour.module.css";
import { AppPaths } from "@/foundation/paths/location-paths";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { topicsStatusQuery } from "@/services/reports/organization-status.get";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { useReportsNotificationsStore } from "@/stores/reports-notifications";
import { useIsResearching, useOpenedChatsStore } from "./chat-topics-promo";

const OPENED_CHATS_THRESHOLD = 3;
/** The Reports item of the side navigation. */
const ANCHOR_ID = "reports";
/**
 * Named in snake case because it is passed on as an event property by shorthand.
 */
const banner_name = "chat_topics_promo_tooltip";

function Promo() {
  const navigate = useNavigate();
  // Looked up once, on mount; if the item isn't in the page then, nothing shows until the promo
  // mounts again.
  const [anchor] = useState(() => document.getElementById(ANCHOR_ID));
  // The cleanup takes the highlight off however the promo goes away, such as by leaving the
  // archive.
  useEffect(() => {
    if (!anchor) return;
    anchor.classList.add(tourStyles["tour-step-highlight"]);
    track().reportsBannerDisplayed({ banner_name });
    return () => anchor.classList.remove(tourStyles["tour-step-highlight"]);
  }, [anchor]);
  if (!anchor) return null;

  const { dismissChatTopicsPromoTooltip: dismiss, setChatTopicsPromoTooltipRemindUntil } =
    useReportsNotificationsStore.getState();
  function seeTopics() {
    dismiss();
    void navigate(AppPaths.reports.chatTopics);
    track().reportsBannerAction({ banner_name, banner_action_name: "see_chat_topics" });
  }
  function remindLater() {
    // Clicked on 2026-03-02, this stores "2026-03-09": the tooltip stays away through the 8th and
    // may return on the 9th.
    setChatTopicsPromoTooltipRemindUntil(Temporal.Now.plainDateISO().add({ weeks: 1 }).toString());
    track().reportsBannerAction({ banner_name, banner_action_name: "remind_me_later" });
  }
  // Scrolling or clicking elsewhere must not close it, because `onClose` dismisses the promo
  // instead of postponing it.
  return (
    <Tooltip
      isVisible
      portal
      triggerOnHover={false}
      placement="right-start"
      referenceElement={anchor}
      useDismissHookProps={{ ancestorScroll: false, outsidePress: false }}
      onClose={dismiss}
    >
      <TooltipMedia
        illustration={<ChatTopicsIllustration label="Chat topics promo" />}
        title="Want to know what's up?"
        text="Check out Chat topics to get the full picture of what your customers are asking about."
        primaryButton={{ label: "See Chat topics", handleClick: seeTopics }}
        secondaryButton={{ label: "Remind me later", handleClick: remindLater }}
        handleCloseAction={dismiss}
      />
    </Tooltip>
  );
}

/** Points somebody who reads chat after chat to the report that sums them up. */
export function ChatTopicsPromoTooltip() {
  const { hasPermission } = usePermissionState(Permission.AccessChatTopicsPromoTooltip);
  const isResearching = useIsResearching();
  const hasReadEnough = useOpenedChatsStore(({ openedChats }) => openedChats >= OPENED_CHATS_THRESHOLD);
  // ISO dates sort as text in date order, so comparing the strings is enough.
  const isDeclined = useReportsNotificationsStore(
    ({ chatTopicsPromoTooltipDismissed: dismissed, chatTopicsPromoTooltipRemindUntil: until }) =>
      dismissed || (until !== null && until > Temporal.Now.plainDateISO().toString()),
  );
  const hadModal = useOnboardingModalsStore((state) => state.currentModal !== null || state.hasShownModalInSession);
  const isDue = hasPermission && isResearching && hasReadEnough && !isDeclined && !hadModal;
  // The request is spared until the other conditions hold.
  const { data: topics } = topicsStatusQuery.useQuery(undefined, { enabled: isDue });
  return isDue && topics?.configured ? <Promo /> : null;
}
