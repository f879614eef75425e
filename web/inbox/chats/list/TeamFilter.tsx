import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { ALL_TEAMS, TEAM_PARAM, useTeamFilter } from "./use-team-filter";

const ChatsTeamFilterPicker = lazyWithRetry(
  async () => (await import("./ChatsTeamFilterPicker")).ChatsTeamFilterPicker,
);

/** The filter in the header of the "Team" group. The choice is kept in the URL. */
export function TeamFilter() {
  const writeParams = useSearchParamsWriter();
  return (
    <ContentBoundary>
      <ChatsTeamFilterPicker
        currentTeam={useTeamFilter()}
        onTeamChange={(id) => writeParams({ [TEAM_PARAM]: id === ALL_TEAMS ? null : id })}
      />
    </ContentBoundary>
  );
}
