/*
 * Draws a card for each goal from the presets and reports a click through `onChoose`. It keeps no
 * state: the chosen goal comes in as a prop and marks its card as pressed, so the selection lives
 * in the dialog's form.
 */
import { ActionCard } from "@/design-system/action-card/ActionCard";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import styles from "./CreateAiAgentModal.module.css";
import { AI_AGENT_GOALS, type AiAgentGoal, aiAgentGoalPresets } from "./goal-presets";

interface GoalStepProps {
  /**
   * Null until a goal is chosen, and then no card is pressed.
   */
  goal: AiAgentGoal | null;
  onChoose: (goal: AiAgentGoal) => void;
}

/**
 * The cards follow the order of `AI_AGENT_GOALS`, so reordering that array reorders them.
 */
export function GoalStep({ goal, onChoose }: GoalStepProps) {
  return (
    <>
      <Text as="p" className={styles.hint}>
        This shapes the initial setup. AI Agent can still support other tasks.
      </Text>
      <div className={styles.goals}>
        {AI_AGENT_GOALS.map((id) => {
          const { label, description, icon } = aiAgentGoalPresets[id];
          return (
            <ActionCard
              key={id}
              aria-pressed={id === goal}
              secondColumn={<Icon source={icon} size="large" />}
              onClick={() => onChoose(id)}
            >
              <Text as="span" bold className={styles.goal__label}>
                {label}
              </Text>
              <Text as="span" className={styles.goal__description}>
                {description}
              </Text>
            </ActionCard>
          );
        })}
      </div>
    </>
  );
}
