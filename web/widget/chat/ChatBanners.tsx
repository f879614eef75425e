/*
 * Turns store state into a stack of small notices and lets the customer act on some of them: send
 * a rating comment again or drop it, or dismiss the privacy text. One selector gathers what most
 * of the stack needs, and a separate calculation turns the cart into progress toward an offer. The
 * notices don't exclude one another, so several can stand together. The buttons change the store
 * and nothing local, so a notice goes away once the selected state no longer asks for it.
 */
import styled from "@emotion/styled";
import { usePageUnloading } from "../elements/behavior/effects";
import { focusRing, IconButton } from "../elements/buttons";
import { AnimatedCheckIcon } from "../elements/icons/AnimatedCheckIcon";
import { CloseIcon } from "../elements/icons/widget-icons";
import { BUTTON_RESET, Text } from "../elements/layout";
import { WidgetLoader } from "../elements/WidgetLoader";
import { getFeature, isReconnecting, shouldShowPrivacyPolicyBanner } from "../store/conditions";
import { dismissPrivacyPolicyBanner } from "../store/customer-actions";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { TextLink } from "../text/links";
import { MarkdownTemplate } from "../text/MarkdownTemplate";
import { cartGoalProgress } from "./cart-goal-progress";
import { discardUnsentRateComment, getUnsentRateComment, resendRateComment } from "./rating/rating-state";

/**
 * `colors` is taken out of the theme here, so `theme` in the body is the rest without it. The
 * outline is a box shadow with a spread of 1px, which takes no room in the layout as a border
 * would.
 */
const Banner = styled.div<{ isWarning?: boolean }>(({ theme: { colors, ...theme }, isWarning }) => ({
  ...theme.typography.caption,
  display: "flex",
  alignItems: "center",
  gap: 8,
  padding: "8px 12px",
  borderRadius: theme.borderRadius.lg,
  background: isWarning ? colors.cautionDimmed : colors.surface,
  color: isWarning ? colors.primaryTextColor : colors.secondaryTextColor,
  boxShadow: `0 0 0 1px ${isWarning ? colors.cautionDesaturated : colors.borderSubtle}`,
}));

const BannerButton = styled.button(BUTTON_RESET, ({ theme }) => ({
  flexShrink: 0,
  minHeight: 24,
  fontWeight: 600,
  textDecoration: "underline",
  ...focusRing(theme),
}));

/**
 * Selects its own text instead of getting it from the parent. An empty text counts as no comment,
 * so nothing is rendered for it.
 */
function UnsentCommentBanner() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const text = useWidgetSelector((store) => getUnsentRateComment(store)?.text);
  if (!text) return null;
  return (
    <Banner role="alert" isWarning>
      <div style={{ flex: 1, minWidth: 0 }}>
        <strong>{localize("rate_me_comment_not_sent")}</strong>
        <Text ellipsis title={text} style={{ display: "block" }}>
          {text}
        </Text>
      </div>
      <BannerButton type="button" onClick={() => resendRateComment(store)}>
        {localize("send_again")}
      </BannerButton>
      <IconButton aria-label={localize("close")} buttonSize={24} onClick={() => discardUnsentRateComment(store)}>
        <CloseIcon size={14} />
      </IconButton>
    </Banner>
  );
}

/** The notices between the messages and the composer. */
export function ChatBanners({ chatId }: { chatId: string }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // Leaving the page can cut the connection too. This flag keeps the notice about paused sending
  // away during that moment.
  const isUnloading = usePageUnloading();
  // The privacy text is undefined both when its banner isn't due and when the feature has no text,
  // so one check covers both cases below. The notice about disabled sending needs two conditions:
  // the disabled state and that particular default widget.
  const { privacyText, displaySendingDisabled, preventSendingMessages, showsPreviewWarning, cart, upsellGoal } =
    useWidgetSelector((store) => {
      const { disableSendingMessage, defaultWidget, showChatPreviewWarningBanner, cart } = store.getApplicationState();
      return {
        privacyText: shouldShowPrivacyPolicyBanner(store) ? getFeature(store, "privacyPolicy")?.text : undefined,
        displaySendingDisabled: isReconnecting(store),
        preventSendingMessages: disableSendingMessage && defaultWidget === "pallastrix",
        showsPreviewWarning: showChatPreviewWarningBanner,
        cart,
        upsellGoal: store.getChat(chatId)?.properties.upsellGoal,
      };
    });
  // Undefined, for example for an empty cart, hides the goal's banner. A progress of 2/3 gives the
  // loader the label "67%".
  const goal = cartGoalProgress(upsellGoal, cart);

  return (
    <>
      {showsPreviewWarning && <Banner isWarning>{localize("chat_preview_warning")}</Banner>}
      {preventSendingMessages && <Banner isWarning>{localize("sending_disabled")}</Banner>}
      {displaySendingDisabled && !isUnloading && (
        <Banner role="status" isWarning>
          {localize("sending_paused")}
        </Banner>
      )}
      <UnsentCommentBanner />
      {goal && (
        <Banner role="status">
          {goal.isReached ? (
            <AnimatedCheckIcon />
          ) : (
            <WidgetLoader size="small" progress={goal.progress} ariaLabel={`${Math.round(goal.progress * 100)}%`} />
          )}
          {goal.label}
        </Banner>
      )}
      {privacyText && (
        <Banner>
          <Text flexFill textWrap preserveLines>
            <MarkdownTemplate template={privacyText} linkComponent={TextLink} preserveLists />
          </Text>
          <IconButton aria-label={localize("close")} buttonSize={24} onClick={() => dismissPrivacyPolicyBanner(store)}>
            <CloseIcon size={14} />
          </IconButton>
        </Banner>
      )}
    </>
  );
}
