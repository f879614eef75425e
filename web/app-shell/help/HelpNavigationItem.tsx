/*
 * Renders the help entry of the navigation, as a menu or as a plain button, and draws attention to
 * it with an animated icon, a hint and an onboarding tooltip. The wrapping element tells
 * useHelpAnimation about clicks, focus and hover, and the animation decides which icon is drawn.
 * The tooltip reports whether it is active and shown, which feeds back into the animation. Opening
 * the help ends the tooltip for as long as this component stays mounted.
 */
import { Suspense, type SyntheticEvent, useState } from "react";
import { MainNavigationItem } from "@/design-system/app-frame/MainNavigationItem";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Icon } from "@/design-system/icon/Icon";
import { HelpCircle } from "@/icons/lib/HelpCircle";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import styles from "./HelpNavigationItem.module.css";
import { HelpPicker } from "./picker/HelpPicker";
import { useUnreadSupportMessages } from "./picker/use-unread-support-messages";
import { ChatPromoIcon } from "./promotion/ChatPromoIcon";
import { HelpHint } from "./promotion/HelpHint";
import { HelpOnboardingTooltip } from "./promotion/HelpOnboardingTooltip";
import { NewsPromoIcon } from "./promotion/NewsPromoIcon";
import { useHelpAnimation } from "./promotion/use-help-animation";

/**
 * Both flags have to be on. While the features are loading, the data is undefined and counts as
 * off. The environment flag is read on a line of its own, because a hook to the right of && would
 * be skipped in some renders.
 */
function useIsHelpPickerOn(): boolean {
  const isReleased = useEnvironmentFlag(EnvironmentFlag.HelpPicker);
  return featureQuery.useQuery(FeatureFlag.HelpPicker).data === true && isReleased;
}

/** React also reports what happens in the menu and the dialogs that the entry opens. */
const isOwn = ({ target, currentTarget }: SyntheticEvent<Element>) =>
  target instanceof Node && currentTarget.contains(target);

/** Opens the help menu, or the support chat alone where the menu is switched off. */
export function HelpNavigationItem() {
  const isPickerOn = useIsHelpPickerOn();
  const unreadCount = useUnreadSupportMessages();
  const supportChat = useWidgetState();
  // The element is kept in state and not in a ref, because the tooltip can be rendered only after
  // the trigger exists, which takes another render.
  const [trigger, setTrigger] = useState<HTMLElement | null>(null);
  const [hasOpenedHelp, setHasOpenedHelp] = useState(false);
  // Starts as true, so that the animation is held back until the tooltip has reported. If the
  // tooltip fails to render, the error boundary sets it to false and releases the animation.
  const [isTooltipActive, setIsTooltipActive] = useState(true);
  const [isTooltipShown, setIsTooltipShown] = useState(false);
  const [icon, setIcon] = useState<HTMLElement | null>(null);
  // Suppression applies only where the tooltip can appear: with the menu on and the help not
  // opened yet. With the menu off, no tooltip is rendered and nothing is held back.
  const animation = useHelpAnimation({
    isSuppressed: isPickerOn && !hasOpenedHelp && isTooltipActive,
    isOnboardingShown: isTooltipShown,
  });
  const { iconPhase: phase } = animation;

  // Runs for clicks in the menu and the dialogs too, since React passes them through the wrapping
  // element, so repeated calls are normal.
  function markHelpOpened(): void {
    setHasOpenedHelp(true);
    animation.handleHelpOpened();
  }

  function renderIcon() {
    // Without a phase there is no animation. Undefined then leaves the default icon to the menu or
    // the button, except while the tooltip is shown, when the icon gets a tile.
    if (!phase)
      return isTooltipShown ? (
        <span className={styles.tile}>
          <Icon source={HelpCircle} />
        </span>
      ) : undefined;
    // The state setter serves as the ref: it receives the element on mounting and null on
    // unmounting, so the hint appears and disappears along with the animated icon.
    const shared = { ref: setIcon, phase, trigger: animation.trigger, onEnded: animation.handleEnded };
    return animation.animation === "news" ? (
      <NewsPromoIcon {...shared} onBoxShown={animation.handleShapeShown} />
    ) : (
      <ChatPromoIcon
        {...shared}
        hopCount={animation.hopCount}
        hopCycleMs={animation.hopCycleMs}
        isHandoff={animation.isHandoff}
        onBubbleShown={animation.handleShapeShown}
      />
    );
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches what happens to the button inside.
    <div
      // Rendering between the two phases of the event could take the click's target away from the button.
      onClickCapture={() => setTimeout(markHelpOpened)}
      onFocus={(event) => isOwn(event) && event.target.matches(":focus-visible") && animation.handleFocusStart()}
      onBlur={animation.handleFocusEnd}
      onPointerEnter={(event) => isOwn(event) && animation.handleHoverStart()}
      onPointerLeave={animation.handleHoverEnd}
    >
      {isPickerOn ? (
        <HelpPicker
          unreadCount={unreadCount}
          triggerIcon={renderIcon()}
          disableTriggerOpacity={phase !== undefined || isTooltipShown}
          hideTriggerTooltip={phase !== undefined || isTooltipShown}
          onTriggerElementChange={setTrigger}
        />
      ) : (
        <MainNavigationItem
          as="button"
          id="help"
          label="Help"
          icon={renderIcon() ?? <Icon source={HelpCircle} />}
          badge={unreadCount > 0 ? "dot" : undefined}
          disableOpacity={phase !== undefined}
          hideTooltip={phase !== undefined}
          onClick={() => toggleChatWidget(supportChat, { canHide: true })}
        />
      )}
      {icon && <HelpHint icon={icon} animation={animation} />}
      {isPickerOn && !hasOpenedHelp && trigger && (
        <ContentBoundary onError={() => setIsTooltipActive(false)}>
          <Suspense>
            <HelpOnboardingTooltip
              referenceElement={trigger}
              onClose={() => {
                // The focus moves while the tooltip is still mounted. If the tooltip went first,
                // focus inside it would be lost.
                trigger.focus();
                markHelpOpened();
              }}
              onCtaClick={() => {
                markHelpOpened();
                // Clicks the real button, so that the help opens just as it does for the user.
                // This click passes through the capture handler as well, which marks the help as
                // opened once more.
                trigger.click();
              }}
              onActiveChange={setIsTooltipActive}
              onShownChange={setIsTooltipShown}
            />
          </Suspense>
        </ContentBoundary>
      )}
    </div>
  );
}
