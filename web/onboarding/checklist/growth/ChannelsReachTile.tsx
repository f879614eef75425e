/*
 * Draws one wide button that leads to the channel settings, for users who may open them. The
 * number of active channels decides its content: none gives a pitch with a call to add channels,
 * one or more gives a short line with a count. The click event is built from the same number, so
 * the report matches what the user saw.
 */
import { AvatarStack, type StackAvatar } from "@/design-system/avatar-stack/AvatarStack";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { countOf } from "@/foundation/format/numbers";
import { onboardingChecklistReferrer } from "@/foundation/paths/onboarding-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { useMayOpenSettings } from "@/routing/settings/use-visible-settings-navigation";
import { getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { track } from "@/services/analytics/analytics.instance";
import { useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { useChecklistEventProperties } from "../model/use-checklist-event-properties";
import styles from "./ChannelsReachTile.module.css";

/**
 * Built once when the module loads, so the renders share one array. It holds four logos and
 * maxVisible below is also 4, so change both together when a channel is added.
 */
const LOGOS = (["messenger", "whatsapp", "instagram", "telegram"] as const).map(
  (channel): StackAvatar => ({
    type: "icon",
    icon: getChannelIcon(channel),
    backgroundColor: DesignToken.SurfacePrimaryDefault,
  }),
);

/** In pixels. With more, each logo would cut off a part of the one before it. */
const LOGO_OVERLAP = 3;

/** Invites to connect further channels. */
export function ChannelsReachTile() {
  // Entries whose isActive is false add nothing: four statuses with two active give 2, and the tag
  // then counts two channels.
  const activeCount = useChannelStatuses().filter(({ isActive }) => isActive).length;
  const properties = useChecklistEventProperties();
  // The hook is called first, and the function it returns is then asked about the path. This exit
  // has to stay below the other hooks, or they would be skipped for users without access.
  if (!useMayOpenSettings()(SettingsPaths.CHANNELS)) return null;
  // The step name equals the key of the channels step in getStartedChecklistConfig, and the step
  // counts as completed from the first active channel on.
  const reportClick = () =>
    track().onboardingChecklistStepActionPerformed({
      ...properties,
      step_name: "connect_channels",
      is_step_completed: activeCount > 0,
    });
  return (
    <RouteButton
      fullWidth
      kind="secondary"
      icon={ChevronRight}
      iconPosition="right"
      className={styles.tile}
      to={SettingsPaths.CHANNELS}
      state={onboardingChecklistReferrer}
      onClick={reportClick}
    >
      <span className={styles.tile__content}>
        <AvatarStack avatars={LOGOS} maxVisible={4} overlap={LOGO_OVERLAP} size="sm" />
        {activeCount > 0 ? (
          <>
            <Text size="lg" bold>
              Reach customers on more channels
            </Text>
            <Tag kind="success">{`${countOf(activeCount, "channel")} active`}</Tag>
          </>
        ) : (
          <span className={styles.tile__text}>
            <Text bold>Be where your customers are</Text>
            <Text>Bring conversations from every channel into one inbox.</Text>
            <Text bold>Add more channels</Text>
          </span>
        )}
      </span>
    </RouteButton>
  );
}
