/*
 * Draws a controlled switch: it holds no state, and its position changes only when the parent
 * passes a new `enabled`.
 */
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import styles from "./AcceptChats.module.css";

interface AcceptChatsSwitchProps {
  enabled: boolean;
  isPending: boolean;
  disabled: boolean;
  onChange: () => void;
  /**
   * Without the visible text, `ariaLabel` still names the switch.
   */
  showLabel?: boolean;
}

/** Turns an AI agent on and off. */
export function AcceptChatsSwitch({
  enabled,
  isPending,
  disabled,
  onChange,
  showLabel = true,
}: AcceptChatsSwitchProps) {
  return (
    <>
      <Switch
        size="compact"
        ariaLabel="Accept chats"
        on={enabled}
        state={isPending ? "loading" : "regular"}
        disabled={disabled}
        onChange={onChange}
        onKeyDown={(event) => {
          // Enter toggles as well; other keys are left to `Switch`. Preventing the default keeps
          // the browser from adding its own action for the key.
          if (event.key !== "Enter") return;
          event.preventDefault();
          if (!disabled) onChange();
        }}
      />
      {showLabel && <Text className={styles["switch-label"]}>Accept chats</Text>}
    </>
  );
}
