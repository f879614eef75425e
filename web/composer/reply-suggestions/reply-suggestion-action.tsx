/*
 * Offers the request for a reply suggestion as a toolbar action and recognizes the key that stands
 * for it. The inline button and the menu item get the same `onClick` and `disabled`, so they can't
 * drift apart. `isSuggestionKey` only answers whether a key press qualifies; stopping the key's
 * default and starting the request is left to its caller.
 */
import { isInSentence } from "@/design-system/focus/typing";
import { Icon } from "@/design-system/icon/Icon";
import { ReplySuggestionIcon } from "@/icons/lib/ReplySuggestionIcon";
import { ToolbarIconButton } from "../toolbar/ToolbarIconButton";
import type { ToolbarAction } from "../toolbar/toolbar-action.types";

const BUTTON_ID = "message-box-reply-suggestion-button";

/** Space in an empty message asks for a suggestion, unless the message has missed the beginning of a sentence. */
export const isSuggestionKey = (event: Pick<KeyboardEvent, "key" | "shiftKey" | "ctrlKey" | "altKey" | "metaKey">) =>
  !isInSentence() && event.key === " " && !event.shiftKey && !event.ctrlKey && !event.altKey && !event.metaKey;

export function createReplySuggestionAction(
  label: string,
  tooltip: string,
  onClick: () => void,
  disabled = false,
): ToolbarAction {
  return {
    key: "reply-suggestions",
    inline: (
      <ToolbarIconButton
        icon={ReplySuggestionIcon}
        ariaLabel={tooltip}
        tooltipText={tooltip}
        shortcut={["Space"]}
        buttonId={BUTTON_ID}
        testSelector={BUTTON_ID}
        disabled={disabled}
        onClick={onClick}
      />
    ),
    menuItem: { icon: <Icon source={ReplySuggestionIcon} />, label, disabled, onClick },
  };
}
