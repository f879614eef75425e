/*
 * Lists an agent's custom skills in a virtual list that scrolls with an element of the page. A
 * skeleton covers the first load, and a list known to be empty gives way to a starter or, for
 * viewers who can't manage agents, to a plain empty state. Virtuoso asks for further pages when
 * its end is reached, and its context hands the query's state to the footer, which shows progress
 * or a failure with a retry. The card view uses the same footer.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { Virtuoso } from "react-virtuoso";
import { Alert } from "@/design-system/alert/Alert";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Loader } from "@/design-system/loader/Loader";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { SkillPromptBox } from "../prompt-box/SkillPromptBox";
import { AddNewSkillRow } from "./AddNewSkillRow";
import { CustomSkillMenu } from "./CustomSkillMenu";
import { CustomSkillRow } from "./CustomSkillRow";
import styles from "./CustomSkills.module.css";
import { DeleteCustomSkillDialog } from "./DeleteCustomSkillDialog";
import { SkillsListSkeleton } from "./SkillsListSkeleton";
import { useAgentCustomSkills } from "./use-agent-custom-skills";
import { useOpenCustomSkill } from "./use-open-custom-skill";

/** It brings the prompt editor along. */
const FirstSkill = lazyWithRetry(async () => (await import("./FirstSkill")).FirstSkill);

/** The skills made for the route's agent, as a list that scrolls with its page. */
export function CustomSkillsList({ scrollParent }: { scrollParent: HTMLElement | null }) {
  const { agentId = "" } = useParams();
  const canManage = useCanManageAiAgents();
  const openSkill = useOpenCustomSkill();
  const skills = useAgentCustomSkills({ agentId });
  const { isLoading, isLoadError, hasNextPage, isFetchNextPageError } = skills;
  // The checks and rows below go by this result, not by skills.workflows, so that the index test
  // for isLast fits the rows on screen.
  const workflows = useRowsAtRest(skills.workflows, (newest) => newest.map(({ id }) => id));
  // Kept here and not in a row, because Virtuoso unmounts rows that scroll out of view, and an
  // open dialog would go with them.
  const [deleted, setDeleted] = useState<Workflow | null>(null);

  // Has to come before the test for emptiness: there are no rows yet while loading, and the
  // starter would show up for a moment.
  if (isLoading) return <SkillsListSkeleton />;
  // After a failed first load there are no rows either, but that says nothing about the agent's
  // skills. This case goes on to the list, whose footer reports the error.
  if (workflows.length === 0 && !isLoadError) {
    return canManage ? (
      <ContentBoundary loadingFallback={<SkillsListSkeleton />}>
        <FirstSkill />
      </ContentBoundary>
    ) : (
      <EmptyState
        centered
        title="No custom skills yet"
        description="Custom skills teach your AI Agent what to do in chats."
      />
    );
  }
  return (
    <div className={styles.list}>
      {canManage && <SkillPromptBox hasCustomSkills />}
      {scrollParent && (
        // biome-ignore lint/a11y/useSemanticElements: the rows of a virtual list aren't its children.
        <div role="list" aria-label="Custom skills">
          <Virtuoso
            customScrollParent={scrollParent}
            data={workflows}
            computeItemKey={(_, { id }) => id}
            endReached={() => {
              // Once a page has failed, reaching the end doesn't ask for it again; that is left to
              // the footer's button.
              if (!isFetchNextPageError) skills.fetchNextPage();
            }}
            context={skills}
            components={{ Header: AddNewSkillRow, Footer: ListFooter }}
            itemContent={(index, workflow) => (
              // biome-ignore lint/a11y/useSemanticElements: see above.
              <div role="listitem" data-row>
                <CustomSkillRow
                  workflow={workflow}
                  disabled={!canManage}
                  isLast={!hasNextPage && index === workflows.length - 1}
                  actions={canManage && <CustomSkillMenu workflow={workflow} onDelete={() => setDeleted(workflow)} />}
                  onOpen={() => openSkill(workflow.id)}
                />
              </div>
            )}
          />
        </div>
      )}
      {deleted && canManage && <DeleteCustomSkillDialog workflow={deleted} onClose={() => setDeleted(null)} />}
    </div>
  );
}

/**
 * Derived from the hook, so that the footer's prop follows any change to what the hook returns.
 */
type Skills = ReturnType<typeof useAgentCustomSkills>;

/** What failed or is under way at the end of the skills. */
export const SkillsFooter = ({ skills }: { skills: Skills }) => {
  // A page's error can still be set while it is being retried, hence the check of
  // isFetchingNextPage: the loader then replaces the alert. A failed first load is retried with
  // refetch, since there is no page to go on from.
  const { isLoadError, isFetchingNextPage, isFetchNextPageError, refetch, fetchNextPage } = skills;
  if (isLoadError || (isFetchNextPageError && !isFetchingNextPage)) {
    return (
      <Alert
        kind="error"
        variant="inline"
        primaryButton={{ children: "Try again", onClick: isLoadError ? refetch : fetchNextPage }}
      >
        {isLoadError ? "Couldn't load skills." : "Couldn't load more skills."}
      </Alert>
    );
  }
  return (
    isFetchingNextPage && (
      <div className={styles.footer}>
        <Loader />
      </div>
    )
  );
};

/**
 * Defined outside the component because a new function on each render would make React remount the
 * footer. Virtuoso's context is typed as optional, and without it nothing is shown.
 */
const ListFooter = ({ context }: { context?: Skills }) => context && <SkillsFooter skills={context} />;
