/*
 * Shows who a ticket is assigned to, as a small avatar and a name. A missing agent is a normal
 * case and reads "Unassigned".
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Text, type TextSize } from "@/design-system/text/Text";
import type { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import styles from "./AssignedLabels.module.css";
import { getAgentDisplayName, type PickableAgent, UNASSIGNED_LABEL } from "./agent-options";

interface AssignedTeammateLabelProps {
  agent: PickableAgent | null | undefined;
  /**
   * Matters only without an agent: the avatar is then left out unless this is set. An agent has an
   * avatar in either case.
   */
  showUnassignedIcon?: boolean;
  textColor?: DesignToken;
  textSize?: TextSize;
  className?: string;
}

export function AssignedTeammateLabel({
  agent,
  showUnassignedIcon,
  textColor,
  textSize = "sm",
  className,
}: AssignedTeammateLabelProps) {
  // An agent without a name goes by their e-mail address. The name is also the avatar's text, used
  // when there is no image, and as it stands beside the avatar, the latter is hidden from screen
  // readers.
  const name = agent ? getAgentDisplayName(agent) : UNASSIGNED_LABEL;
  return (
    <div className={classNames("assigned-teammate-label", styles.label, className)}>
      {(agent || showUnassignedIcon) && (
        <Avatar
          type={agent && !agent.avatar ? "text" : "image"}
          src={agent?.avatar}
          text={name}
          customFallbackIcon={agent ? undefined : UserUnassign}
          size="3xs"
          aria-hidden
        />
      )}
      <Text size={textSize} textWrap="nowrap" customColor={textColor && cssVar(textColor)} className={styles.name}>
        {name}
      </Text>
    </div>
  );
}
