/*
 * Lays out an agent's custom skills as a grid of cards, with the load state and the delete dialog
 * after it. useAgentCustomSkills supplies the workflows, and a sentinel tied to the scroll parent
 * asks for further pages. A card's menu puts its workflow into state, which opens the dialog.
 */
import { useState } from "react";
import { useParams } from "react-router";
import { InfiniteScrollSentinel } from "@/design-system/list/InfiniteScrollSentinel";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { SkillGrid } from "../SkillGrid";
import { CreateSkillCard } from "./CreateSkillCard";
import { CustomSkillCard } from "./CustomSkillCard";
import { CustomSkillMenu } from "./CustomSkillMenu";
import { SkillsFooter } from "./CustomSkillsList";
import { DeleteCustomSkillDialog } from "./DeleteCustomSkillDialog";
import { useAgentCustomSkills } from "./use-agent-custom-skills";
import { useOpenCustomSkill } from "./use-open-custom-skill";

/** The skills made for the route's agent, as cards after the one that creates a skill. */
export function CustomSkillCards({ scrollParent }: { scrollParent: HTMLElement | null }) {
  const { agentId = "" } = useParams();
  const canManage = useCanManageAiAgents();
  const openSkill = useOpenCustomSkill();
  const skills = useAgentCustomSkills({ agentId });
  // After a failed page the sentinel is taken out, so that it can't keep asking while it is in
  // view; the footer's button retries instead. total is 0 until the first page is there.
  const { workflows, total, hasNextPage, isFetchingNextPage, isFetchNextPageError, fetchNextPage } = skills;
  // The workflow that awaits confirmation, not one already gone; null means no dialog. The dialog
  // also depends on canManage, so it disappears if that right is lost.
  const [deleted, setDeleted] = useState<Workflow | null>(null);
  return (
    <>
      <SkillGrid title="Custom skills" isLoading={skills.isLoading}>
        <CreateSkillCard disabled={!canManage} hasCustomSkills={total > 0} />
        {workflows.map((workflow) => (
          <CustomSkillCard
            key={workflow.id}
            workflow={workflow}
            disabled={!canManage}
            actions={canManage && <CustomSkillMenu workflow={workflow} onDelete={() => setDeleted(workflow)} />}
            onOpen={() => openSkill(workflow.id)}
          />
        ))}
      </SkillGrid>
      <SkillsFooter skills={skills} />
      {hasNextPage && !isFetchNextPageError && (
        <InfiniteScrollSentinel
          isFetchingNextPage={isFetchingNextPage}
          onLoadMore={fetchNextPage}
          scrollRoot={scrollParent}
        />
      )}
      {deleted && canManage && <DeleteCustomSkillDialog workflow={deleted} onClose={() => setDeleted(null)} />}
    </>
  );
}
