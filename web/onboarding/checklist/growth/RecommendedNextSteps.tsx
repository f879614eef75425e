/*
 * Lists feature cards for one goal and lets the user switch to another goal from a menu in the
 * heading. The goal comes from the owner's intent until the user picks one, and it selects the
 * cards out of getKeepGrowingCards. Cards whose link the user may not follow are dropped just
 * before drawing, so the list can be shorter than the goal's own set, or empty under its heading.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Flex } from "@/design-system/flex/Flex";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import { onboardingChecklistReferrer } from "@/foundation/paths/onboarding-paths";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { useMayFollow } from "@/reports/links/use-may-follow";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCurrentAiAgentId } from "@/services/ai-agents/agents/use-current-ai-agent-id";
import { useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { GOAL_OPTIONS, getDefaultGoal, getKeepGrowingCards } from "./keep-growing-cards";
import styles from "./RecommendedNextSteps.module.css";

/** Features that help with a goal: the owner's own, or another to look at. */
export function RecommendedNextSteps() {
  const { intent } = useSuspenseOnboardingConfiguration().data;
  const agentId = useCurrentAiAgentId();
  const mayFollow = useMayFollow();
  // Stays undefined until the user picks, so that the default keeps following the intent. The pick
  // lives in this component only and is gone after it unmounts.
  const [pickedGoal, pickGoal] = useState<(typeof GOAL_OPTIONS)[number]>();
  const goal = pickedGoal ?? getDefaultGoal(intent);
  // The skills path can only be built with an agent id. Without one, undefined is passed and
  // getKeepGrowingCards has to manage without the path.
  const cards = getKeepGrowingCards(agentId ? getAiAgentPaths().agent(agentId, "skills") : undefined)[goal.key];
  // The current goal is left out, since its label is already on the trigger: three goals give two
  // menu items.
  const options = GOAL_OPTIONS.filter(({ key }) => key !== goal.key).map((option) => ({
    key: option.key,
    element: (
      <Flex gap="var(--spacing-2)">
        <Icon source={option.icon} size="small" />
        {option.label}
      </Flex>
    ),
    // Stores the whole option, because both its key and its label are read from the goal above.
    onClick: () => pickGoal(option),
  }));
  // The goal's key on the list makes React build a new list when the goal changes, instead of
  // reusing the old cards' elements.
  return (
    <section aria-label="Recommended next steps" className={styles.steps}>
      <div className={styles.steps__header}>
        <Heading as="h2" size="sm">
          Recommended next steps to
        </Heading>
        <ActionMenu
          portal
          placement="bottom-start"
          aria-label="Goals"
          options={options}
          triggerRenderer={
            <Tag
              kind="info"
              size="xl"
              mode="interactive"
              onClick={noop}
              rightNode={<Icon source={ChevronDown} size="small" />}
            >
              {goal.label.toLowerCase()}
            </Tag>
          }
        />
      </div>
      <ul key={goal.key} className={styles.steps__cards}>
        {cards
          .filter(({ href }) => mayFollow(href))
          .map(({ key, Picture, description, ctaLabel, href }) => (
            <li key={key} className={styles.card}>
              <Picture />
              <Text as="p" className={styles.card__description}>
                {description}
              </Text>
              <RouteButton size="sm" to={href} state={onboardingChecklistReferrer}>
                {ctaLabel}
              </RouteButton>
            </li>
          ))}
      </ul>
    </section>
  );
}
