/*
 * Loads the people, teams, tags and bots that reports need to show names for ids, and provides
 * them through context. Each product has its own directory component, and a third one nests a
 * help-desk layer inside the live-chat directory to merge the teammates of both. All of them end
 * in one provider, which feeds the report context and the filter context the same object. A list
 * may be undefined while it loads, and consumers wait for it.
 */
import { uniqBy } from "es-toolkit";
import { type ReactNode, useMemo } from "react";
import { FilterPeopleContext } from "@/design-system/filter/filter-people-context";
import { useCachedEntities } from "@/foundation/query/hooks";
import { botsKeys } from "@/services/configuration/agents/bots.keys";
import { allBotsQuery } from "@/services/configuration/agents/bots.list";
import type { BotAgent, ChattingTeam } from "@/services/configuration/configuration.types";
import { groupsKeys } from "@/services/configuration/groups/groups.keys";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import {
  type ReportDirectory,
  ReportDirectoryContext,
  useFernholtTeammates,
  useQuintaroTeammates,
  useReportDirectory,
} from "./report-directory";
import { useDirectoryList } from "./use-directory-list";

/**
 * One shared array, because a new one on every render would change the memoized directory and
 * render all its consumers again.
 */
const NO_BOTS: BotAgent[] = [];

function DirectoryProvider({ teammates, teams, tags, bots, children }: ReportDirectory & { children: ReactNode }) {
  // Depends on the four lists one by one, so the context value changes only when a list does.
  // Callers must therefore pass lists with a stable identity.
  const directory = useMemo(() => ({ teammates, teams, tags, bots }), [teammates, teams, tags, bots]);
  return (
    <ReportDirectoryContext value={directory}>
      <FilterPeopleContext value={directory}>{children}</FilterPeopleContext>
    </ReportDirectoryContext>
  );
}

/** Provides the live-chat teammates, teams, tags and bots. */
export function QuintaroTeammateDirectory({ children }: { children: ReactNode }) {
  const [groupList, tagList, botList] = [groupsQuery.useQuery(), chatTagsQuery.useQuery({}), allBotsQuery.useQuery()];
  // Live-chat tags are identified by their name, so it serves as the id too.
  const tags = useMemo(() => tagList.data?.map(({ name }) => ({ id: name, name })) ?? [], [tagList.data]);
  return (
    <DirectoryProvider
      teammates={useQuintaroTeammates()}
      teams={useDirectoryList("teams", groupList, useCachedEntities<ChattingTeam>(groupList.data, groupsKeys.get))}
      tags={useDirectoryList("tags", tagList, tags)}
      bots={useDirectoryList("bots", botList, useCachedEntities<BotAgent>(botList.data, botsKeys.get))}
    >
      {children}
    </DirectoryProvider>
  );
}

function WithHelpDeskTeammates({ children }: { children: ReactNode }) {
  // Reads the directory around it, so this component must be rendered inside the live-chat one.
  const directory = useReportDirectory();
  const helpDesk = useFernholtTeammates();
  // Undefined until both lists are there, so that no half-merged list is shown. The live-chat
  // entries come first and `uniqBy` keeps the first of each id, so they win over help-desk entries
  // whose address differs at most in case.
  const teammates = useMemo(
    () =>
      directory.teammates &&
      helpDesk &&
      uniqBy([...directory.teammates, ...helpDesk.map((one) => ({ ...one, id: one.email }))], ({ id }) =>
        id.toLowerCase(),
      ),
    [directory.teammates, helpDesk],
  );
  // The merged teammates come after the spread and replace the outer ones; teams, tags and bots
  // pass through.
  return (
    <DirectoryProvider {...directory} teammates={teammates}>
      {children}
    </DirectoryProvider>
  );
}

/** The live-chat directory with the help-desk teammates too. An e-mail address is the id in both products. */
export const CaseTeammateDirectory = ({ children }: { children: ReactNode }) => (
  <QuintaroTeammateDirectory>
    <WithHelpDeskTeammates>{children}</WithHelpDeskTeammates>
  </QuintaroTeammateDirectory>
);

/** Provides the help-desk teammates, teams and tags. */
export function FernholtTeammateDirectory({ children }: { children: ReactNode }) {
  // The records supply the entries, while the list queries further down are handed to
  // `useDirectoryList` along with them.
  const [teamRecords, tagRecords] = [ticketingTeams.useAll(), ticketTags.useAll()];
  const teams = useMemo(() => teamRecords.map(({ ID, name }) => ({ id: ID, name })), [teamRecords]);
  const tags = useMemo(() => tagRecords.map(({ ID, name, teamID }) => ({ id: ID, name, teamID })), [tagRecords]);
  return (
    <DirectoryProvider
      teammates={useFernholtTeammates()}
      teams={useDirectoryList("teams", ticketingTeams.list.useQuery(), teams)}
      tags={useDirectoryList("tags", ticketTags.list.useQuery(), tags)}
      bots={NO_BOTS}
    >
      {children}
    </DirectoryProvider>
  );
}
