/*
 * Draws the frame of the profile menu: a trigger with the avatar and a tooltip, a header that
 * leads to the profile, the caller's entries, and "Log out" at the end. It doesn't navigate itself
 * but calls the two handlers it is given. Opening the menu records the time, and a click on "Log
 * out" is compared with it, so an accidental click doesn't end the session.
 */
import { type ReactNode, useRef } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { RichMenu, type RichMenuProps } from "@/design-system/rich-menu/RichMenu";
import { RichMenuGroup, RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { LOG_OUT } from "../auth/log-out-command";
import styles from "./ProfileMenu.module.css";
import { MenuCaption } from "./SwitchMenuItem";

/** "Log out" opens right beside the trigger, where the second click of a double click may land. */
const LOGOUT_GUARD_INTERVAL = 300;

/**
 * The children go between the header and "Log out"; `triggerId` is passed to the menu as it is.
 */
interface ProfileMenuShellProps extends Pick<RichMenuProps, "triggerId" | "children"> {
  name: string;
  email: string;
  /** Shown in the trigger and in the header. */
  avatar: ReactNode;
  onProfileClick: () => void;
  onLogoutClick: () => void;
}

export function ProfileMenuShell({
  name,
  email,
  avatar,
  onProfileClick,
  onLogoutClick,
  children,
  ...menu
}: ProfileMenuShellProps) {
  // A ref, since nothing shown depends on the time and a new value needn't render the menu again.
  const openedAt = useRef(0);
  return (
    <RichMenu
      {...menu}
      ariaLabel="Profile menu"
      onOpen={() => {
        // This clock never runs backwards, so a change of the system time can't upset the
        // comparison.
        openedAt.current = performance.now();
      }}
      triggerRenderer={(props) => (
        <Tooltip
          kind="invert"
          placement="right"
          floatingStrategy="fixed"
          offsetMainAxis={12}
          delayGroup
          closeOnTriggerBlur
          triggerRenderer={
            <button {...props} type="button" aria-label="Open profile menu" className={styles.trigger}>
              {avatar}
            </button>
          }
        >
          {`${name} (${email})`}
        </Tooltip>
      )}
    >
      <RichMenuGroup>
        <RichMenuItem increasedHeight onClick={onProfileClick}>
          <span aria-hidden="true" className={styles.controls}>
            {avatar}
          </span>
          <div className={styles.identity}>
            <Text as="div" bold>
              {name}
            </Text>
            <Text as="div" size="sm" className={styles.secondary}>
              {email}
            </Text>
          </div>
        </RichMenuItem>
      </RichMenuGroup>
      {children}
      <RichMenuGroup>
        <RichMenuItem
          onClick={(event) => {
            // For a menu opened at 1000, a click at 1250 is ignored, as 250 is below 300, while
            // one at 1300 logs out. An ignored click also has its default prevented, and the menu
            // stays open for another try.
            if (performance.now() - openedAt.current < LOGOUT_GUARD_INTERVAL) event.preventDefault();
            else onLogoutClick();
          }}
        >
          <MenuCaption>{LOG_OUT.name}</MenuCaption>
          <Icon source={LOG_OUT.icon} size="small" className={styles.secondary} />
        </RichMenuItem>
      </RichMenuGroup>
    </RichMenu>
  );
}
