/*
 * Provides the rows from which the notification boxes are built. The toggle row lays out a label,
 * optional actions and a switch; the sound row adds a play button to it, and the banners row adds
 * permission handling and a test button. The rows keep no state of their own: they show what the
 * caller passes in and report changes through callbacks.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { NotificationPermissionStatus } from "@/services/notifications/notification-service";
import type { SoundNotification } from "@/services/notifications/sound-notification";
import { soundPlayer } from "@/services/notifications/sound-player.instance";
import type { useNotifications } from "@/services/notifications/use-notifications";
import styles from "./Notifications.module.css";

export type BrowserNotifications = ReturnType<typeof useNotifications>;

interface NotificationToggleRowProps {
  label: string;
  ariaLabel?: string;
  on: boolean;
  loading?: boolean;
  locked?: boolean;
  disabled?: boolean;
  tooltip?: string;
  actions?: ReactNode;
  onChange?: (isOn: boolean) => void;
}

/**
 * What isn't picked out here, namely on, disabled and onChange, goes straight to the switch.
 */
export function NotificationToggleRow({
  label,
  ariaLabel = label,
  loading,
  locked,
  tooltip,
  actions,
  ...control
}: NotificationToggleRowProps) {
  // Locked outranks loading: a row that is both shows the locked state.
  const unlockedState = loading ? "loading" : "regular";
  const toggle = <Switch {...control} size="medium" ariaLabel={ariaLabel} state={locked ? "locked" : unlockedState} />;
  return (
    <div className={styles.row}>
      <Text className={styles.label}>{label}</Text>
      {actions}
      {tooltip ? (
        <Tooltip kind="invert" placement="top" triggerClassName={styles.toggle} triggerRenderer={toggle}>
          {tooltip}
        </Tooltip>
      ) : (
        toggle
      )}
    </div>
  );
}

/**
 * Playing the sound is independent of the row's switch, so a sound can be heard while it is off.
 */
export function SoundNotificationRow({ sound, ...row }: NotificationToggleRowProps & { sound: SoundNotification }) {
  const play = (
    <Button
      kind="plain"
      size="sm"
      icon={PlayCircle}
      tooltipContent="Play notification sound"
      tooltipProps={{ placement: "left" }}
      aria-description={row.label}
      onClick={() => soundPlayer().emit(sound)}
    />
  );
  return <NotificationToggleRow {...row} actions={play} />;
}

interface BannersRowProps {
  ariaLabel: string;
  browser: BrowserNotifications;
  /** The user's own choice; banners also need the browser's permission. */
  isEnabled: boolean;
  isSaving?: boolean;
  /** Why banners can't be had here at all. */
  unavailable?: string;
  /** Only called once the browser allows notifications. */
  onChange: (isOn: boolean) => void;
  onTest: () => void;
}

const { Default, Denied, Granted } = NotificationPermissionStatus;

export function BannersRow({
  ariaLabel,
  browser,
  isEnabled,
  isSaving = false,
  unavailable,
  onChange,
  onTest,
}: BannersRowProps) {
  // A stored choice without permission shows as off, which also hides the test button.
  const on = isEnabled && browser.permission === Granted;
  const isDenied = browser.permission === Denied;
  // The caller's reason comes first, since allowing notifications wouldn't help where banners
  // can't be had. Any obstacle both disables the switch and becomes its tooltip.
  const obstacle = unavailable ?? (isDenied ? "Allow browser notifications to turn this setting on" : undefined);

  async function change(isOn: boolean): Promise<void> {
    // The browser is asked only while the user hasn't decided yet. If the answer isn't Granted,
    // onChange is never called and the switch stays off.
    const permission = browser.permission === Default ? await browser.requestPermission() : browser.permission;
    if (permission === Granted) onChange(isOn);
  }

  return (
    <NotificationToggleRow
      {...{ ariaLabel, on }}
      label="Notification banners"
      loading={browser.isLoading || isSaving}
      disabled={obstacle !== undefined}
      tooltip={obstacle}
      onChange={change}
      actions={
        on && (
          <Button kind="text" size="sm" onClick={() => onTest()}>
            Test notification
          </Button>
        )
      }
    />
  );
}
