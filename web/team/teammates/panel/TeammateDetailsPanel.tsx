/*
 * Shows the details of the teammate whose id is selected, who may be a person or a bot. The id is
 * looked up among the accounts first and then among the bots, and each outcome has its own view: a
 * hint without an id, a skeleton while the lists load, an error for an unknown id, or the profile.
 * Profile parts are wrapped in blocks, so that one failing section leaves the others standing.
 */
import { type ReactNode, Suspense } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonAvatar } from "@/design-system/skeleton/SkeletonAvatar";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import type { IconComponent } from "@/icons/icon-component";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Person } from "@/icons/lib/Person";
import { getAgentId } from "../../roles/teammate-identity";
import { useTeammates } from "../use-teammate-rows";
import styles from "./Panel.module.css";
import { BotProfileHeader, TeammateProfileHeader } from "./ProfileHeaders";
import { TeammateWorkingHoursSection } from "./TeammateWorkingHoursSection";
import { ChattingTeamsSection, TicketingTeamsSection, useIsLoadingTeams } from "./TeamSections";

const renderNotice = (icon: IconComponent, title: string, description: string) => (
  <EmptyState centered icon={<Icon source={icon} />} {...{ title, description }} />
);

/**
 * Serves both for an id that matches nobody and for a header that fails to render.
 */
const profileError = renderNotice(
  AlertCircle,
  "We couldn't load this profile",
  "Choose another teammate from the list.",
);

const renderSkeleton = (withAvatar: boolean) => (
  <div role="status" aria-label="Loading" className={styles.skeleton}>
    {withAvatar && <SkeletonAvatar animated size={32} />}
    <SkeletonText animated width="40%" />
    <SkeletonText animated width="70%" />
  </div>
);

/** Loads and fails on its own, without the rest of the panel. */
function Block({ isHeader = false, children }: { isHeader?: boolean; children: ReactNode }) {
  // The boundary sits outside Suspense and catches what the content throws. Just the header
  // replaces itself with an error; a failed section passes false and leaves no trace.
  return (
    <ContentBoundary fallback={isHeader && profileError}>
      <Suspense fallback={renderSkeleton(isHeader)}>{children}</Suspense>
    </ContentBoundary>
  );
}

export function TeammateDetailsPanel({ id }: { id: string | undefined }) {
  const { accountsList, accounts, bots, isBotsLoading } = useTeammates();
  // Called ahead of the early returns below, as hooks must run in the same order on every render.
  const isLoadingTeams = useIsLoadingTeams();
  if (!id) {
    return renderNotice(
      Person,
      "Select a teammate to view details",
      "Choose a teammate from the\u00a0list to see their profile.",
    );
  }
  // A match is shown at once, even if the bots are still loading.
  const account = accounts.find(({ account_id }) => account_id === id);
  if (account) {
    return (
      <div key={id}>
        <Block isHeader>
          <TeammateProfileHeader account={account} />
        </Block>
        {isLoadingTeams ? (
          renderSkeleton(false)
        ) : (
          <>
            <Block>
              <ChattingTeamsSection memberId={getAgentId(account)} />
            </Block>
            <Block>
              <TicketingTeamsSection account={account} />
            </Block>
            <Block>
              <TeammateWorkingHoursSection account={account} />
            </Block>
          </>
        )}
      </div>
    );
  }
  // An id that isn't found may simply not have arrived yet, so the error has to wait until both
  // lists are in.
  if (accountsList.isLoading || isBotsLoading) return renderSkeleton(true);
  const bot = bots.find((candidate) => candidate.id === id);
  if (!bot) return profileError;
  // The key remounts the content when another teammate is selected, so lists that were expanded
  // start collapsed again. Ticketing teams and working hours need an account and are left out for
  // bots.
  return (
    <div key={id}>
      <Block isHeader>
        <BotProfileHeader bot={bot} />
      </Block>
      <Block>
        <ChattingTeamsSection memberId={id} />
      </Block>
    </div>
  );
}
