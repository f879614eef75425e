import { RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { Switch, type SwitchState } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import styles from "./ProfileMenu.module.css";

export function MenuCaption({ children }: { children: string }) {
  return (
    <Text as="span" size="sm" bold>
      {children}
    </Text>
  );
}

interface SwitchMenuItemProps {
  label: string;
  on: boolean;
  /** Also called while `locked`, so that the caller can explain why nothing changes. */
  onChange: () => void;
  state?: SwitchState;
  disabled?: boolean;
  switchTestId?: string;
}

/** The entry itself is the checkbox; its switch only shows the state. */
export function SwitchMenuItem({ label, on, onChange, state, disabled = false, switchTestId }: SwitchMenuItemProps) {
  return (
    <RichMenuItem checked={on} disabled={disabled || state === "loading"} keepOpenOnClick onClick={onChange}>
      <MenuCaption>{label}</MenuCaption>
      <span inert className={styles.controls}>
        <Switch size="compact" on={on} state={state} disabled={disabled} data-testid={switchTestId} />
      </span>
    </RichMenuItem>
  );
}
