/*
 * Shows a team as a small square avatar with its name, or as the avatar alone, optionally inside a
 * tooltip that gives the name.
 */
import { Avatar } from "@/design-system/avatar/Avatar";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./AssignedLabels.module.css";

interface AssignedTeamLabelProps {
  teamName: string;
  /**
   * Without the visible name, the avatar takes the image role and the team's name as its label, or
   * else screen readers would lose it.
   */
  avatarOnly?: boolean;
  withTooltip?: boolean;
  className?: string;
}

export function AssignedTeamLabel({ teamName, avatarOnly, withTooltip, className }: AssignedTeamLabelProps) {
  const label = (
    <div className={classNames("assigned-team-label", styles.label, className)}>
      <Avatar
        type="text"
        text={teamName}
        shape="rounded-square"
        size="3xs"
        {...(avatarOnly && { role: "img", "aria-label": teamName })}
      />
      {!avatarOnly && (
        <Text size="sm" textWrap="nowrap" className={styles.name}>
          {teamName}
        </Text>
      )}
    </div>
  );
  // The same label serves as the tooltip's trigger, so both variants look alike.
  if (!withTooltip) return label;
  return (
    <Tooltip kind="invert" placement="top" portal triggerRenderer={label}>
      {teamName}
    </Tooltip>
  );
}
