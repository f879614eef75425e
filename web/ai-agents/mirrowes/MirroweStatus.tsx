/*
 * Shows whether a story is online and offers the control to change that. `MirroweStatus` picks
 * between a switch in the row itself and a button that asks the automations store to open the
 * status dialog. That dialog uses the same `ChannelSwitch` for each of its channels, so both ways
 * save a change through the same call.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { StatusBadge } from "@/design-system/status-badge/StatusBadge";
import { Switch } from "@/design-system/switch/Switch";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { LIVE_CHAT_CHANNEL, type MirroweChannel, type MirroweStory } from "@/services/mirrowe/mirrowe.types";
import { updateMirroweChannelStatus } from "@/services/mirrowe/stories.update";
import { useAutomationsStore } from "@/stores/automations";
import styles from "./Mirrowes.module.css";

interface ChannelSwitchProps {
  storyId: string;
  channel: MirroweChannel;
  label: string;
}

/**
 * Keeps no position of its own: `on` follows the channel in the story data, so the switch moves
 * when that data changes and stays put after a failed request.
 */
export function ChannelSwitch({ storyId, channel: { id, enabled }, label }: ChannelSwitchProps) {
  const { run, isPending } = useAsyncAction();
  return (
    <Switch
      size="compact"
      ariaLabel={label}
      on={enabled}
      state={isPending ? "loading" : "regular"}
      onChange={(isOn) =>
        run(() => updateMirroweChannelStatus(storyId, { id, enabled: isOn }), {
          errorMessage: "Couldn't change the channel's status.",
        })
      }
    />
  );
}

function Badge({ isOnline }: { isOnline: boolean }) {
  return (
    <span className={styles.badge}>
      <StatusBadge aria-hidden kind={isOnline ? "accept" : "offline"} size="SM" />
      {isOnline ? "Online" : "Offline"}
    </span>
  );
}

/** Whether a bot is online, and the way to change that: at once for the live chat alone, else in a dialog. */
export function MirroweStatus({ story: { id, name, channels } }: { story: MirroweStory }) {
  const openModal = useAutomationsStore((state) => state.mirrowes.openModal);
  const [first] = channels;
  // One enabled channel makes the story online. Without channels `some` gives false, hence
  // "Offline".
  const badge = <Badge isOnline={channels.some(({ enabled }) => enabled)} />;
  let control: ReactNode;
  // A lone Messenger channel gets the button too, as does a live chat with a second channel. With
  // no channels `first` is undefined, which disables the button and drops its chevron.
  if (first?.type === LIVE_CHAT_CHANNEL && channels.length === 1) {
    control = (
      <>
        <ChannelSwitch storyId={id} channel={first} label={`${name} is online`} />
        {badge}
      </>
    );
  } else {
    control = (
      <Button
        kind="secondary"
        size="xs"
        icon={first && ChevronDown}
        iconPosition="right"
        disabled={!first}
        onClick={() => openModal({ type: "edit-mirrowe-status", storyId: id })}
      >
        {badge}
      </Button>
    );
  }
  // The table opens a story on a row click, so a press that bubbled up from here would also leave
  // the list.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps these clicks from the row.
    // biome-ignore lint/a11y/useKeyWithClickEvents: as above.
    <div className={styles.line} onClick={(event) => event.stopPropagation()}>
      {control}
    </div>
  );
}
