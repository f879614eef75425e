/*
 * Shows the details of one team, with placeholders for when no team is chosen or the details are
 * still loading. The shared part is the header, the edit button for viewers who may manage the
 * team, and the list of members. What differs between kinds of teams comes from the caller, as the
 * summary, the avatar status and the sections passed as children.
 */
import { type ReactNode, useState } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { People } from "@/icons/lib/People";
import { getAvatarProps } from "../../roles/teammate-identity";
import type { TeamKind } from "../../teams-store";
import { AvatarLabel } from "../AvatarLabel";
import { MemberProfileLink } from "../MemberProfileLink";
import { TeamAvatar } from "../TeamAvatar";
import type { TeamMember } from "../team-member";
import styles from "./Teams.module.css";
import type { TeamRow } from "./TeamsTable";
import { useTeamManagement } from "./use-team-management";

/**
 * Lists up to this length are shown whole and get no toggle: 5 members show no button, while 6
 * show the first five and "View all".
 */
const SHOWN_MEMBERS = 5;

export function NoTeamSelected() {
  return (
    <EmptyState
      centered
      icon={<Icon source={People} />}
      title="Select a team to view details"
      description={"Choose a team from the\u00a0list to see its members."}
    />
  );
}

export function TeamDetailsSkeleton() {
  return (
    <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading" className={styles.general}>
      <SkeletonText width="60%" height={32} />
      <SkeletonText width="100%" />
      <SkeletonText width="80%" />
    </SkeletonWrapper>
  );
}

interface TeamDetailsProps {
  kind: TeamKind;
  team: TeamRow;
  /** The line below the name. */
  summary: string;
  /**
   * Leaving this out, or returning undefined for a member, gives the avatar an undefined status.
   */
  getAvatarStatus?: (member: TeamMember) => string | undefined;
  /** The section of the team's settings. */
  children: ReactNode;
}

/**
 * The member count in the card's label comes from the full list, so it doesn't change when the
 * list is collapsed.
 */
export function TeamDetails({ kind, team, summary, getAvatarStatus, children }: TeamDetailsProps) {
  const { canManage, openTeamEdit } = useTeamManagement(kind);
  // This state belongs to the mounted component, not to the team. `TeamsPage` keys the boundary
  // around the details by team id, so an expanded list does not carry over to the next team.
  // Passing undefined as the end of `slice` is what returns the whole list.
  const [showsAll, setShowsAll] = useState(false);
  const { members } = team;
  return (
    <>
      <div className={styles.general}>
        <AvatarLabel
          avatar={<TeamAvatar name={team.name} />}
          name={<OverflowTooltipText text={team.name} />}
          note={summary}
        />
        {canManage && (
          <Button size="sm" onClick={() => openTeamEdit(team.id)}>
            Manage team
          </Button>
        )}
      </div>
      <DetailsCard label={`Team members (${members.length})`} defaultOpen withDivider>
        <ul className={styles.members}>
          {members.slice(0, showsAll ? undefined : SHOWN_MEMBERS).map((member) => (
            <li key={member.id} className={styles.inline}>
              <Avatar {...getAvatarProps(member)} size="xs" status={getAvatarStatus?.(member)} />
              <MemberProfileLink member={member} />
            </li>
          ))}
        </ul>
        {members.length > SHOWN_MEMBERS && (
          <Button
            kind="text"
            size="sm"
            className={styles.more}
            aria-expanded={showsAll}
            onClick={() => setShowsAll(!showsAll)}
          >
            {showsAll ? "Hide" : "View all"}
          </Button>
        )}
      </DetailsCard>
      {children}
    </>
  );
}
