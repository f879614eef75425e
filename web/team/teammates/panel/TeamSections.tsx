/*
 * Lists the chatting and ticketing teams a teammate belongs to, each linking to its team page. The
 * two sections find memberships in different ways, reduce them to pairs of name and path, and
 * leave the rendering to one shared list. The list queries sit in small hooks, so the sections and
 * useIsLoadingTeams use the same query with the same permission condition.
 */
import { useState } from "react";
import { Link } from "react-router";
import { DisplayTeam } from "@/design-system/avatar/DisplayTeam";
import { Button } from "@/design-system/button/Button";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { Account } from "@/services/accounts/accounts.types";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { usePermission } from "@/services/permissions/use-permission";
import { useTicketAgent } from "../../roles/use-teammate-records";
import styles from "./Panel.module.css";

/**
 * Applies to each section separately.
 */
const INITIAL_LIMIT = 4;

// Whoever may not view a kind of team can't read its list either, so every team that shows has a link.

const useChattingTeamsList = () => groupsQuery.useQuery({ enabled: usePermission("ViewChattingTeams") });
const useTicketingTeamsList = () => ticketingTeams.list.useQuery({ enabled: usePermission("TicketingModuleAccess") });

/** Until both lists are there, a section could still push down those below it. */
export function useIsLoadingTeams(): boolean {
  // Both hooks run before the check. Joining them with || would skip the second one whenever the
  // first is loading, and the number of hooks must not vary between renders.
  const lists = [useChattingTeamsList(), useTicketingTeamsList()];
  return lists.some(({ isLoading }) => isLoading);
}

/**
 * Takes a plain id rather than an account, because the panel uses it for bots, too.
 */
export function ChattingTeamsSection({ memberId }: { memberId: string }) {
  const paths = useTeamManagementPaths();
  const { data: ids } = useChattingTeamsList();
  // The query yields ids, and the teams themselves are looked up by them in the cache. Membership
  // is recorded on the team: it counts when agent_priorities has a truthy entry for the member,
  // and a team without that field is skipped.
  const teams = useCachedEntities<ChattingTeam>(ids, groupsKeys.get)
    .filter(({ agent_priorities }) => agent_priorities?.[memberId])
    .map(({ id, name }) => ({ name, path: paths.chattingTeam(String(id)) }));
  return <TeammateTeamsList label="Chatting teams" teams={teams} />;
}

export function TicketingTeamsSection({ account }: { account: Account }) {
  const paths = useTeamManagementPaths();
  // The result isn't read here. The records come from useRecords below, picked by the team ids on
  // the ticket agent, so membership is stored on the person rather than on the team.
  useTicketingTeamsList();
  const teams = ticketingTeams
    .useRecords(useTicketAgent(account)?.teamIDs)
    .map(({ ID, name }) => ({ name, path: paths.ticketingTeam(ID) }));
  return <TeammateTeamsList label="Ticketing teams" teams={teams} />;
}

/**
 * Keyed by path, as two teams may share a name. Four teams show in full without a button; with
 * five, the first four show, along with "View all".
 */
function TeammateTeamsList({ label, teams }: { label: string; teams: { name: string; path: string }[] }) {
  const [isExpanded, setIsExpanded] = useState(false);
  // Has to come after useState, since hooks can't follow a conditional return.
  if (teams.length === 0) return null;
  return (
    <DetailsCard label={label} toggleAriaLabel={label} withDivider defaultOpen>
      <div className={styles.content}>
        <ul className={styles.list}>
          {(isExpanded ? teams : teams.slice(0, INITIAL_LIMIT)).map(({ name, path }) => (
            <li key={path}>
              <Link to={path} className={styles.team}>
                <DisplayTeam name={name} />
              </Link>
            </li>
          ))}
        </ul>
        {teams.length > INITIAL_LIMIT && (
          <Button kind="text" size="sm" onClick={() => setIsExpanded(!isExpanded)}>
            {isExpanded ? "Hide" : "View all"}
          </Button>
        )}
      </div>
    </DetailsCard>
  );
}
