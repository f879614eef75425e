/*
 * Holds the place of the skills list while it loads, and of FirstSkill while its code is fetched.
 * It follows the list's layout, with the prompt box, the row for a new skill and then the skills
 * themselves, so that less moves when the content arrives.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import styles from "./CustomSkills.module.css";

/**
 * These serve only as keys; how many there are sets the number of rows drawn.
 */
const ROWS = ["first", "second", "third", "fourth"];
/**
 * Each width is its chip's key as well, so no two may be equal.
 */
const CHIPS = [132, 148, 120];

/** Shown while an agent's own skills load. */
export function SkillsListSkeleton() {
  // The list shows its prompt box under the same condition, so other viewers get no placeholder
  // for it.
  const canManage = useCanManageAiAgents();
  return (
    <SkeletonWrapper
      variant="vertical"
      animated
      role="status"
      aria-label="Loading"
      data-testid="skills-list-skeleton"
      className={styles.list}
    >
      {canManage && (
        <SkeletonWrapper variant="vertical" data-testid="skills-prompt-skeleton">
          <SkeletonText width="60%" height={24} />
          <SkeletonText width="80%" height={20} />
          <SkeletonText width="100%" height={54} />
          <SkeletonWrapper>
            {CHIPS.map((width) => (
              <SkeletonText key={width} width={width} height={30} />
            ))}
          </SkeletonWrapper>
        </SkeletonWrapper>
      )}
      <SkeletonWrapper>
        <SkeletonText width={40} height={40} />
        <SkeletonText width={110} height={20} />
      </SkeletonWrapper>
      {ROWS.map((row) => (
        <div key={row} className={styles["skeleton-row"]}>
          <SkeletonText width={40} height={40} />
          <div className={styles["skeleton-lines"]}>
            <SkeletonText width="30%" height={20} />
            <SkeletonText width="60%" height={16} />
          </div>
          <SkeletonText width={36} height={20} />
        </div>
      ))}
    </SkeletonWrapper>
  );
}
