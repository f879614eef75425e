/*
 * Shows an agent's readiness as a pill, and turns the pill into the trigger of a popover when
 * there is something to tell. The outer component loads the setup and renders nothing without one.
 * The inner one derives a single status from the setup, and that status picks both the pill's look
 * and the popover's content, so the two can't disagree.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Pill } from "@/design-system/pill/Pill";
import { Popover } from "@/design-system/popover/Popover";
import { Text } from "@/design-system/text/Text";
import { countRemainingSetupSteps, getAiAgentReadinessStatus } from "@/services/ai-agents/readiness/readiness-status";
import { useAiAgentSetup } from "@/services/ai-agents/readiness/use-ai-agent-setup";
import styles from "./AiAgentReadinessBadge.module.css";
import { READINESS_BADGES } from "./readiness-texts";
import { useReadinessPopover } from "./use-readiness-popover";

/**
 * Taken from the hook's return type with null and undefined removed, so it follows the hook
 * without a second declaration.
 */
type Setup = NonNullable<ReturnType<typeof useAiAgentSetup>>;

function Badge({ agentId, setup }: { agentId: string; setup: Setup }) {
  const [isOpen, setIsOpen] = useState(false);
  const status = getAiAgentReadinessStatus(setup);
  // Must stay above the early return, because it is a hook and has to run on every render.
  const popover = useReadinessPopover({ agentId, status, remainingSetupSteps: countRemainingSetupSteps(setup) });
  const { kind, label, icon } = READINESS_BADGES[status];
  const pill = <Pill size="lg" kind={kind} icon={icon} value={label} />;
  // "launched" has no popover entry, so it ends here as a plain pill that can't be clicked.
  if (!popover) return pill;

  const { title, text, primaryButton } = popover;
  return (
    <Popover
      portal
      placement="bottom-end"
      ariaLabel={title}
      isVisible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      triggerRenderer={
        <button type="button" className={styles.trigger} aria-expanded={isOpen}>
          {pill}
        </button>
      }
    >
      <div className={styles.popover}>
        <Text semiBold>{title}</Text>
        <Text>{text}</Text>
        {primaryButton && (
          <Button
            kind="primary"
            size="sm"
            disabled={primaryButton.disabled}
            onClick={() => {
              // The popover's visibility is controlled by this state, and nothing else in this
              // handler would close it.
              setIsOpen(false);
              primaryButton.handleClick();
            }}
          >
            {primaryButton.label}
          </Button>
        )}
      </div>
    </Popover>
  );
}

/** Whether the agent answers customers. Clicking it tells what is missing. Suspends. */
export function AiAgentReadinessBadge({ agentId }: { agentId: string }) {
  // The check for a missing setup sits here rather than in `Badge`, whose hooks need a setup from
  // their first line.
  const setup = useAiAgentSetup(agentId);
  return setup && <Badge agentId={agentId} setup={setup} />;
}
