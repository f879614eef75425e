/*
 * Displays the state that useReplyReasoning holds, in two separate parts: the toggle sits among
 * the footer's controls and the explanation below them. The toggle turns into a notice when there
 * is no reasoning, and into a failure with a retry button when loading fails. Neither part fetches
 * anything itself; they call the functions of the hook's result.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Refresh } from "@/icons/lib/Refresh";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";
import type { DecisionLogExplanation } from "@/services/ai-agents/decision-log/decision-log.types";
import { FooterButton } from "../footer/MessageGroupFooter";
import styles from "./AiReplyFooter.module.css";
import type { useReplyReasoning } from "./use-reply-reasoning";

interface ReasoningToggleProps {
  reasoning: ReturnType<typeof useReplyReasoning>;
  /** The id of the explanation's element. */
  controls: string;
  disabled: boolean;
  /**
   * Told true while the retry button is hovered or focused, and false when that ends.
   */
  onRetryActiveChange: (isActive: boolean) => void;
}

export function ReasoningToggle({ reasoning, controls, disabled, onRetryActiveChange }: ReasoningToggleProps) {
  const { explanation, isLoading, hasFailed, hasNoReasoning, toggle, retry } = reasoning;
  // Replaces the button for good while this state lasts, as another request isn't offered.
  if (hasNoReasoning) return <span role="status">No reasoning to show</span>;
  if (hasFailed) {
    return (
      <>
        <span role="status" className={styles.failure}>
          Loading failed
        </span>
        <Button
          kind="plain"
          size="2xs"
          icon={Refresh}
          aria-label="Try again"
          tooltipContent="Try again"
          disabled={disabled}
          onPointerEnter={() => onRetryActiveChange(true)}
          onPointerLeave={() => onRetryActiveChange(false)}
          onFocus={() => onRetryActiveChange(true)}
          onBlur={() => onRetryActiveChange(false)}
          onClick={() => {
            // Retrying can remove this button, and a removed element may never report that the
            // pointer or the focus has left. Without this call the caller could go on treating it
            // as active.
            onRetryActiveChange(false);
            void retry();
          }}
        />
      </>
    );
  }
  return (
    <>
      {isLoading && <Loader size="sm" />}
      <FooterButton
        aria-busy={isLoading}
        aria-expanded={explanation !== undefined}
        aria-controls={controls}
        // A natively disabled button would lose the focus while it loads.
        aria-disabled={isLoading}
        disabled={disabled}
        onClick={isLoading ? undefined : toggle}
      >
        {isLoading ? "Loading" : explanation ? "Hide reasoning" : "Show reasoning"}
      </FooterButton>
    </>
  );
}

export function ReasoningExplanation({
  id,
  explanation: { summary, core_findings = [] },
}: {
  id: string;
  explanation: DecisionLogExplanation;
}) {
  // A tooltip is written out in brackets: the text "Refund" with the tooltip "policy" becomes
  // "Refund (policy)". The Set below then drops repeated lines and keeps the first of each, which
  // also makes the text usable as a unique key.
  const findings = core_findings.map(({ text, tooltip }) => (tooltip ? `${text} (${tooltip})` : text));
  return (
    <div id={id} className={styles.explanation}>
      <Icon source={TipsAndUpdates} size="small" />
      <div>
        {summary && (
          <p>
            <strong>{summary}</strong>
          </p>
        )}
        {[...new Set(findings)].map((finding) => (
          <p key={finding}>{finding}</p>
        ))}
      </div>
    </div>
  );
}
