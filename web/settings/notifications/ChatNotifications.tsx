/*
 * Renders the chat notification box: a banner switch, a master sound switch and the options
 * beneath them. Banner state comes in through the browser prop, while the sound choices are keys
 * in the agent's stored notifications list. Switching one of those keys saves the agent with a
 * rebuilt list, and the rows show what the agent query then holds.
 */
import { xor } from "es-toolkit";
import { useLocation } from "react-router";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { Text } from "@/design-system/text/Text";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { useCurrentAgentEmail } from "@/services/accounts/use-current-agent";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { useUpdateAgent } from "@/services/configuration/agents/agents.update";
import { AgentNotificationKey } from "@/services/configuration/configuration.types";
import { createNotificationSlot } from "@/services/notifications/desktop-notifications";
import { NotificationPermissionStatus } from "@/services/notifications/notification-service";
import { SoundNotification } from "@/services/notifications/sound-notification";
import { BannersRow, type BrowserNotifications, NotificationToggleRow, SoundNotificationRow } from "./NotificationRows";
import styles from "./Notifications.module.css";

const { MuteAllSounds, RepeatSoundNotifications, IncomingChat, QueuedVisitor, NewVisitor, ReturningVisitor } =
  AgentNotificationKey;

/** Each key also names its sound. */
const SOUND_OPTIONS = [
  { key: IncomingChat, label: "New chats" },
  { key: QueuedVisitor, label: "Chats joining the queue" },
  { key: NewVisitor, label: "New visitors" },
  { key: ReturningVisitor, label: "Returning visitors" },
];

/**
 * Created once for the module, so each test from the banners row is shown through the same slot.
 */
const testSlot = createNotificationSlot("Test");

/**
 * Reads and changes the current agent's notification keys. The query suspends, so a caller needs a
 * suspense boundary above it; an agent without a list counts as having no keys.
 */
function useAgentNotificationPreferences() {
  const { id, account_id, notifications = [] } = agentQuery.useSuspenseQuery(useCurrentAgentEmail()).data;
  const updateAgent = useUpdateAgent();
  const { run, isPending } = useAsyncAction();
  return {
    isUpdating: isPending,
    hasNotification: (key: AgentNotificationKey) => notifications.includes(key),
    // The update carries the whole list, not just the change, and xor flips one key in it: with
    // [A, B] stored, toggling B sends [A], and toggling C sends [A, B, C].
    toggleNotification: (key: AgentNotificationKey) =>
      run(
        () =>
          updateAgent.mutateAsync({ data: { id, notifications: xor(notifications, [key]) }, accountId: account_id }),
        {
          errorMessage: "Failed to update notification preferences",
        },
      ),
  };
}

export function ChatNotifications({ browser }: { browser: BrowserNotifications }) {
  const { isUpdating, hasNotification, toggleNotification } = useAgentNotificationPreferences();
  // The test banner carries the page the user is on as its path.
  const { pathname: path } = useLocation();
  // The user's choice alone isn't enough here: without the browser's permission no banner can
  // appear, so the choice counts as off.
  const hasBanners = browser.enabled && browser.permission === NotificationPermissionStatus.Granted;
  // The stored key means muted, so the switch is inverted: it is on while the key is absent, and
  // turning it on removes the key. The options stay visible while either banners or sounds are on,
  // and disappear once both are off.
  const hasSounds = !hasNotification(MuteAllSounds);
  return (
    <div className={styles.box}>
      <BannersRow
        ariaLabel="Chat notification banners"
        browser={browser}
        isEnabled={browser.enabled}
        onChange={browser.setEnabled}
        onTest={() =>
          testSlot.show({
            title: "Test notification",
            body: "This is how you'll hear of new chats and messages.",
            path,
          })
        }
      />
      <NotificationToggleRow
        label="Sound notifications"
        on={hasSounds}
        loading={isUpdating}
        onChange={() => toggleNotification(MuteAllSounds)}
      />
      {(hasBanners || hasSounds) && (
        <div className={styles.options}>
          <Text as="h3" size="xs" bold className={styles.caption}>
            Notify me about
          </Text>
          <SoundNotificationRow
            label="New messages"
            sound={SoundNotification.Message}
            on
            locked
            tooltip="To turn it off, you have to turn off all chat notifications"
          />
          <Checkbox
            className={styles.repeat}
            checked={hasNotification(RepeatSoundNotifications)}
            disabled={isUpdating}
            onChange={() => toggleNotification(RepeatSoundNotifications)}
          >
            Repeat notification sound until new message is read
          </Checkbox>
          {SOUND_OPTIONS.map(({ key, label }) => (
            <SoundNotificationRow
              key={key}
              label={label}
              sound={key}
              on={hasNotification(key)}
              onChange={() => toggleNotification(key)}
            />
          ))}
        </div>
      )}
    </div>
  );
}
