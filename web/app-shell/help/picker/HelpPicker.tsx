/*
 * Renders the help entry as the trigger of a menu with the support chat, the resources and the
 * product updates, and shows the guide to the shortcuts in a modal. The unread count comes from
 * the parent and the updates from useListedUpdates; together they make up the badge and the
 * description. Opening the menu hides a maximized chat, and closing it marks the newest update as
 * seen. The trigger element is shared with the parent and is also where the guide returns the
 * focus.
 */
import { useMergeRefs } from "@floating-ui/react";
import { type ComponentProps, type ReactElement, useCallback, useState } from "react";
import { MainNavigationItem } from "@/design-system/app-frame/MainNavigationItem";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Badge } from "@/design-system/badge/Badge";
import { Icon } from "@/design-system/icon/Icon";
import { KeyboardShortcut } from "@/design-system/keyboard-shortcut/KeyboardShortcut";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { RichMenu } from "@/design-system/rich-menu/RichMenu";
import { RichMenuGroup, RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { getConfig } from "@/foundation/config/config.instance";
import { countOf } from "@/foundation/format/numbers";
import { ChatDots } from "@/icons/lib/ChatDots";
import { HelpCircle } from "@/icons/lib/HelpCircle";
import { track } from "@/services/analytics/analytics.instance";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { KeyboardShortcutsGuide } from "../shortcuts/KeyboardShortcutsGuide";
import { useShortcutsGuide } from "../shortcuts/use-shortcuts-guide";
import styles from "./HelpPicker.module.css";
import { useListedUpdates } from "./listed-updates";
import { useProductUpdatesStore } from "./product-updates-store";
import { WhatsNewGroup } from "./WhatsNewGroup";

interface HelpPickerProps {
  /**
   * Messages of the support team that haven't been read. At 0 neither the counter nor its part of
   * the description appears.
   */
  unreadCount: number;
  /** Replaces the question mark while the entry draws attention to itself. */
  triggerIcon?: ReactElement;
  /**
   * This and the next flag are true while the parent animates the icon or shows its onboarding
   * tooltip, so that the usual opacity and tooltip of the entry don't interfere.
   */
  disableTriggerOpacity: boolean;
  hideTriggerTooltip: boolean;
  /**
   * Receives null when the trigger is unmounted.
   */
  onTriggerElementChange: (element: HTMLElement | null) => void;
}

interface HelpTriggerProps extends Omit<ComponentProps<typeof MainNavigationItem<"button">>, "as" | "label"> {
  /** Must be stable, since it is called again whenever it changes. */
  onElementChange: (element: HTMLElement | null) => void;
}

/**
 * A component of its own because useMergeRefs is a hook, which must not be called in the render
 * callback of the menu. Merging lets the menu keep its ref to the button while the element is also
 * reported here.
 */
function HelpTrigger({ ref, onElementChange, ...props }: HelpTriggerProps) {
  return <MainNavigationItem {...props} as="button" ref={useMergeRefs([ref, onElementChange])} label="Help" />;
}

/**
 * Looks the tracker up on each click and not when the module loads.
 */
const report = (item: string) => track().helpPickerItemClicked({ help_picker_item: item });

/** Everything that helps: the support chat, the help center, the shortcuts and what is new. */
export function HelpPicker(props: HelpPickerProps) {
  const { unreadCount, triggerIcon, disableTriggerOpacity, hideTriggerTooltip, onTriggerElementChange } = props;
  const supportChat = useWidgetState();
  // The newest update comes first, so the first one is what closing the menu marks as seen. With
  // an empty list, as after a failed request, nothing is marked.
  const { updates, hasUnread: hasUnreadUpdates } = useListedUpdates();
  const markSeen = useProductUpdatesStore((state) => state.markSeen);
  const [trigger, setTrigger] = useState<HTMLElement | null>(null);
  const guide = useShortcutsGuide();
  // Keeps its identity for as long as the parent's callback does. A new function on each render
  // would make React call the ref with null and then with the element again, and since both calls
  // set state, rendering would not come to rest.
  const handleTriggerChange = useCallback(
    (element: HTMLElement | null) => {
      setTrigger(element);
      onTriggerElementChange(element);
    },
    [onTriggerElementChange],
  );

  // Parts that don't apply are false and get filtered out. Two messages and a new update give "2
  // unread messages, New updates"; with neither, the joined text is empty and the attribute is
  // left out.
  const description = [
    unreadCount > 0 && countOf(unreadCount, "unread message"),
    hasUnreadUpdates && "New updates",
  ].filter(Boolean);

  const updatesBadge = hasUnreadUpdates ? "dot" : undefined;
  // The counter takes precedence over the dot, so new updates show on the badge only while no
  // message is unread. The description names both.
  const badge = unreadCount > 0 ? ({ type: "counter", count: unreadCount } as const) : updatesBadge;

  // Only a maximized chat is hidden; a minimized one stays as it is. The widget state can be
  // missing, in which case the chat is left alone.
  function handleOpen(): void {
    track().helpPickerOpened({ unread_support_messages: unreadCount });
    if (supportChat?.visibility === "maximized") toggleChatWidget(supportChat, { canHide: true });
  }

  return (
    <>
      <RichMenu
        ariaLabel="Help"
        triggerId="help"
        onOpen={handleOpen}
        onClose={() => updates[0] && markSeen(updates[0].publishedAt)}
        triggerRenderer={(trigger) => (
          <HelpTrigger
            {...trigger}
            onElementChange={handleTriggerChange}
            aria-description={description.join(", ") || undefined}
            icon={triggerIcon ?? <Icon source={HelpCircle} />}
            badge={badge}
            disableOpacity={disableTriggerOpacity}
            hideTooltip={hideTriggerTooltip}
          />
        )}
      >
        {getConfig().supportChat && (
          <RichMenuGroup ariaLabel="Support">
            <RichMenuItem
              increasedHeight
              onClick={() => {
                report("chat_with_us");
                // Called without canHide, unlike on opening the menu. A maximized chat was hidden
                // at that point, so this click serves to bring the chat up.
                toggleChatWidget(supportChat);
              }}
            >
              <Avatar
                type="icon"
                icon={ChatDots}
                iconColor={DesignToken.ContentInvertPrimary}
                backgroundColor={DesignToken.SurfaceInvertPrimary}
                size="lg"
                shape="circle"
              />
              <div className={styles.support}>
                <Text as="div" bold>
                  Chat with us
                </Text>
                <Text as="div" size="sm" className={styles.secondary}>
                  Available 24/7
                </Text>
              </div>
              {unreadCount > 0 && (
                <span role="img" aria-label={`${unreadCount} unread`}>
                  <Badge kind="primary" count={unreadCount} />
                </span>
              )}
            </RichMenuItem>
          </RichMenuGroup>
        )}
        <RichMenuGroup ariaLabel="Resources">
          <RichMenuItem href={getConfig().web.helpCenter} onClick={() => report("help_center")}>
            <Text as="span">Help Center</Text>
          </RichMenuItem>
          <RichMenuItem
            onClick={() => {
              report("keyboard_shortcuts");
              // This is the trigger element from the state, not the props of the same name in the
              // render callback above. The focus goes back to it because the clicked item
              // disappears with the menu. The guide is rendered beside the menu and not in it, so
              // it stays open when the menu closes.
              guide.open("button", trigger);
            }}
          >
            <Text as="span" className={styles.update__title}>
              Keyboard shortcuts
            </Text>
            <KeyboardShortcut shortcut={["Shift", "/"]} kind="subtle" />
          </RichMenuItem>
        </RichMenuGroup>
        <WhatsNewGroup />
      </RichMenu>
      {guide.isOpen && (
        <ModalPortal>
          <KeyboardShortcutsGuide onClose={guide.close} returnFocusTo={guide.returnFocusTo} />
        </ModalPortal>
      )}
    </>
  );
}
