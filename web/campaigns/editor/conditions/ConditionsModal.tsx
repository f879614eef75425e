/*
 * Modal that edits a private draft of the conditions. The settings and the rule list send partial
 * changes, which are merged into the draft, and saving hands the whole draft to `onCommit`.
 * Closing drops it without touching the form. When opened for a certain section or rule, one
 * effect may focus the delay field and another scrolls the target into view a moment later.
 */
import { isEqual } from "es-toolkit";
import { useEffect, useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { isClicked } from "@/design-system/focus/go-on-to-field";
import { Heading } from "@/design-system/heading/Heading";
import { ModalBase } from "@/design-system/modal/ModalBase";
import { Text } from "@/design-system/text/Text";
import { CampaignLimits } from "@/foundation/validation/campaign-rule-limits";
import { validateRange } from "@/foundation/validation/campaign-rules";
import { Close } from "@/icons/lib/Close";
import { campaignRuleCheck, getRuleLimitError } from "../form/rule-checks";
import styles from "./ConditionsModal.module.css";
import { ConditionsSettings, Question } from "./ConditionsSettings";
import { type ConditionsDraft, ConditionsSection } from "./conditions-draft";
import { ConditionsRuleList } from "./rules/ConditionsRuleList";
import { useStickToBottom } from "./use-stick-to-bottom";

interface ConditionsModalProps {
  /**
   * Starting value of the draft, and later the reference that tells whether there is anything to
   * save.
   */
  draftGreeting: ConditionsDraft;
  /** The id of the section or rule to show first. */
  activeRuleId?: string;
  onCommit: (draft: ConditionsDraft) => void;
  onDiscard: () => void;
}

/** Lets the modal appear before it scrolls. */
const SCROLL_DELAY = 100;

/** Edits a copy of the conditions, which reaches the campaign only on "Save". */
export function ConditionsModal({ draftGreeting, activeRuleId, onCommit, onDiscard }: ConditionsModalProps) {
  // Only the first render reads `draftGreeting`. The panel mounts a new modal for each opening, so
  // each one starts from the form's current conditions.
  const [draft, setDraft] = useState(draftGreeting);
  const { scrollerRef, scrollToBottom } = useStickToBottom();
  const titleId = useId();
  // Merges into the latest state, so two calls in one event that set different fields both take
  // effect.
  const change = (fields: Partial<ConditionsDraft>) => setDraft((now) => ({ ...now, ...fields }));

  // Whoever has clicked on the delay goes on with another number. A condition's row focuses its own field.
  useEffect(() => {
    if (activeRuleId !== ConditionsSection.TIME_ON_PAGE || !isClicked()) return;
    const field = document.getElementById(activeRuleId)?.querySelector("input");
    // Focusing would normally scroll at once. `preventScroll` leaves the movement to the smooth
    // scroll of the next effect.
    field?.focus({ preventScroll: true });
    field?.select();
  }, [activeRuleId]);

  useEffect(() => {
    if (!activeRuleId) return;
    // The element is looked up when the timer fires, not when it is set. An id without an element
    // does nothing.
    const scroll = () => document.getElementById(activeRuleId)?.scrollIntoView({ behavior: "smooth", block: "center" });
    const timer = setTimeout(scroll, SCROLL_DELAY);
    // Closing the modal within the delay cancels the scroll.
    return () => clearTimeout(timer);
  }, [activeRuleId]);

  const { min, max } = CampaignLimits.BROWSING_TIME;
  const limitError = getRuleLimitError(draft);
  // Three checks guard saving: the limits on the rules as a whole, the range of the delay and each
  // rule on its own. Only the first has its message in the footer.
  const isValid = !limitError && !validateRange(draft.timeOnPage, min, max) && !draft.rules.some(campaignRuleCheck);

  // Escape and a press on the overlay are switched off, so a stray key or click can't throw the
  // draft away. Saving compares by content: changing the delay from 13 to 20 and back to 13
  // disables the button again.
  return (
    <ModalBase
      size="large"
      variant="fullSpaceContent"
      aria-labelledby={titleId}
      closeOnEscPress={false}
      closeOnOverlayPress={false}
      onClose={onDiscard}
    >
      <div className={styles.header}>
        <Heading as="h2" id={titleId}>
          Edit conditions
        </Heading>
        <Button kind="plain" size="sm" icon={Close} aria-label="Discard condition changes" onClick={onDiscard} />
      </div>
      <div ref={scrollerRef} className={styles.body}>
        <div className={styles.sections}>
          <ConditionsSettings draft={draft} onChange={change} />
          <Question text="What else has to be true?">
            <ConditionsRuleList draft={draft} activeRuleId={activeRuleId} onChange={change} onAdded={scrollToBottom} />
          </Question>
        </div>
      </div>
      <div className={styles.footer}>
        <Text size="sm" role="status" customColor="var(--content-basic-negative)">
          {limitError}
        </Text>
        <Button kind="primary" disabled={!isValid || isEqual(draft, draftGreeting)} onClick={() => onCommit(draft)}>
          Save
        </Button>
      </div>
    </ModalBase>
  );
}
