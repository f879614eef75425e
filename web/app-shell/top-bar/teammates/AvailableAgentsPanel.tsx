/*
 * Shows the agents who accept chats as a stack of avatars, with their names in a tooltip and a
 * menu for adding staff beside it. The given agents are filtered twice: by status for the stack
 * and its spoken count, then by type for the tooltip. The menu is put together from the handlers
 * the caller passes, so leaving one out removes its entry.
 */
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Avatar } from "@/design-system/avatar/Avatar";
import { AvatarStack, type StackAvatar } from "@/design-system/avatar-stack/AvatarStack";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Bot } from "@/icons/lib/Bot";
import { PersonAdd } from "@/icons/lib/PersonAdd";
import { INVITE_TEAMMATES } from "@/routing/team/invite-teammates";
import { AnimatedButton } from "./AnimatedButton";
import styles from "./AvailableAgentsPanel.module.css";
import type { AvailableAgent } from "./use-available-agents";

const MAX_AVATARS = 3;
/**
 * With 12 agents the tooltip lists 10 and adds "and 2 more"; with exactly 10 that last line is
 * left out.
 */
const MAX_NAMES = 10;

/**
 * An agent without a picture gets an avatar made from the name, which is the alternative text in
 * both cases.
 */
const toAvatar = ({ name, avatar }: AvailableAgent): StackAvatar => ({
  type: avatar ? "image" : "text",
  src: avatar,
  text: name,
  alt: name,
});

interface AvailableAgentsPanelProps {
  agents: AvailableAgent[];
  /** The button to add staff unfolds its label under the pointer. */
  animatedInviteButton: boolean;
  /**
   * Removes the whole menu, whatever handlers are given.
   */
  hideActions: boolean;
  /**
   * Affects the tooltip alone. With three available agents, one of them an AI agent, false leaves
   * two names there, while the stack and its label still count three.
   */
  showAiAgentsInTooltip: boolean;
  onAddTeammateClick: () => void;
  /**
   * Called from the button around the avatars, which is there even when nobody is available.
   */
  onAvailableAgentsClick: () => void;
  onSetUpMirroweClick?: () => void;
  onSetUpAiAgentClick?: () => void;
  /**
   * Has no key, because the panel sets "create-ai-agent" itself.
   */
  setUpAiAgentMenuOption?: Pick<ActionMenuOption, "onClick" | "element" | "disabled">;
}

function AvailableNames({ agents }: { agents: AvailableAgent[] }) {
  // A plain sentence takes the place of the heading and list.
  if (agents.length === 0) return "Nobody is accepting chats";
  return (
    <div className={styles.names}>
      <Text as="span" size="sm" bold>
        Accepting chats
      </Text>
      {agents.slice(0, MAX_NAMES).map((agent) => (
        <span key={agent.email} className={styles.names__item}>
          <Avatar {...toAvatar(agent)} size="2xs" />
          {agent.name}
        </span>
      ))}
      {agents.length > MAX_NAMES && <span>and {agents.length - MAX_NAMES} more</span>}
    </div>
  );
}

/** Who takes chats right now, with the ways to add somebody. */
export function AvailableAgentsPanel({ agents, hideActions, ...props }: AvailableAgentsPanelProps) {
  // Agents with any other status appear neither in the stack nor in the tooltip.
  const available = agents.filter(({ status }) => status === "available");
  const named = available.filter(({ type }) => props.showAiAgentsInTooltip || type !== "aiagent");
  // Inviting teammates comes first and is always offered; the optional entries follow in a fixed
  // order.
  const options: ActionMenuOption[] = [
    {
      key: "invite-teammates",
      element: <ListItem leftNode={<Icon source={INVITE_TEAMMATES.icon} />}>{INVITE_TEAMMATES.name}</ListItem>,
      onClick: props.onAddTeammateClick,
    },
    ...(props.setUpAiAgentMenuOption ? [{ key: "create-ai-agent", ...props.setUpAiAgentMenuOption }] : []),
    ...(props.onSetUpMirroweClick
      ? [
          {
            key: "set-up-bots",
            element: <ListItem leftNode={<Icon source={Bot} />}>Set up bots</ListItem>,
            onClick: props.onSetUpMirroweClick,
          },
        ]
      : []),
    ...(props.onSetUpAiAgentClick
      ? [
          {
            key: "set-up-ai-agents",
            element: <ListItem leftNode={<Icon source={AiAgent} />}>Set up AI Agents</ListItem>,
            onClick: props.onSetUpAiAgentClick,
          },
        ]
      : []),
  ];
  // With animatedInviteButton the invite button gets undefined for isExpanded and follows the
  // pointer; without it, true keeps the label open.
  return (
    <div className={styles.panel}>
      <Tooltip
        kind="invert"
        placement="bottom"
        triggerRenderer={
          <button type="button" className={styles.panel__agents} onClick={props.onAvailableAgentsClick}>
            <span role="img" aria-label={`${available.length} accepting chats`}>
              {available.length > 0 ? (
                <AvatarStack avatars={available.map(toAvatar)} maxVisible={MAX_AVATARS} size="xs" />
              ) : (
                <Text as="span" size="sm" customColor="var(--content-basic-secondary)">
                  Nobody is available
                </Text>
              )}
            </span>
          </button>
        }
      >
        <AvailableNames agents={named} />
      </Tooltip>
      {!hideActions && (
        <ActionMenu
          aria-label="Add staff"
          placement="bottom-end"
          portal
          triggerRenderer={
            <AnimatedButton icon={PersonAdd} text="Invite" isExpanded={props.animatedInviteButton ? undefined : true} />
          }
          options={options}
        />
      )}
    </div>
  );
}
