/*
 * Lays out the guide for one kind of skill: a clear example, the numbered steps that build it, and
 * tips. The content comes from GUIDES, and steps and tips go through the same render function. A
 * click on a step's button goes up through onCta, and the answer decides whether the step is
 * marked as done here.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import type { IconComponent } from "@/icons/icon-component";
import { Close } from "@/icons/lib/Close";
import { NumberedList } from "@/icons/lib/NumberedList";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { NARROW_COMPOSER } from "../../composer/narrow-composer";
import { GuideStepView } from "./GuideStepView";
import styles from "./guide.module.css";
import { GUIDES, type GuideStep, isCtaAvailable } from "./guide-steps";

interface SkillWritingGuideProps {
  skillKind: SkillModeKind;
  /**
   * Set on the heading, so the surrounding dialog can use it as its aria-labelledby.
   */
  titleId: string;
  onClose: () => void;
  /** Returns whether the step's action took effect. */
  onCta: (step: GuideStep) => boolean;
}

/**
 * An h3 between the guide's h2 title and the h4 headings of the steps, which keeps the outline
 * without gaps.
 */
function SectionHeading({ icon, children }: { icon?: IconComponent; children: string }) {
  return (
    <Heading as="h3" size="xs" className={styles.section__heading}>
      {icon && <Icon source={icon} />}
      {children}
    </Heading>
  );
}

/** How to describe a skill, by the example of a clear one. */
export function SkillWritingGuide({ skillKind, titleId, onClose, onCta }: SkillWritingGuideProps) {
  // Read here once and applied to every step, so that a window that becomes narrow hides the slash
  // button while the guide is open.
  const isNarrow = useMediaQuery(NARROW_COMPOSER);
  // Lives as long as the guide is mounted. SkillGuideDrawer removes the guide after closing, so
  // the next opening starts with no step marked.
  const [doneIds, setDoneIds] = useState<readonly string[]>([]);
  // The lookup needs no fallback, because GUIDES is typed as a record with an entry for every
  // SkillModeKind.
  const { lead, example, steps, tips } = GUIDES[skillKind];

  // Used for steps with a number and for tips without one. Done marks go by id alone, so an id
  // must not occur in both lists of a guide.
  const renderStep = (step: GuideStep, number?: number) => (
    <li key={step.id}>
      <GuideStepView
        step={step}
        number={number}
        isAiAgent={skillKind === SkillModeKind.AiAgent}
        isDone={doneIds.includes(step.id)}
        isCtaShown={isCtaAvailable(step, isNarrow)}
        onCta={() => {
          // A refused request leaves the button as it was, ready for another try. A second
          // successful click adds the id again, giving for instance ["when", "when"]; that changes
          // nothing, as the list is only asked whether it includes an id.
          if (onCta(step)) setDoneIds([...doneIds, step.id]);
        }}
      />
    </li>
  );
  // Steps count from 1, as the index is raised by one: "when" is 1, "action" 2 and "next-action"
  // 3. Tips are mapped with a wrapper, because passing renderStep directly to map would hand it
  // the index as a number and the first tip would show a 0.
  return (
    <>
      <header className={styles.header}>
        <Heading as="h2" size="sm" bold id={titleId}>
          How to write a skill
        </Heading>
        <Button kind="plain" size="sm" icon={Close} aria-label="Close guide" onClick={onClose} />
      </header>
      <div className={styles.content}>
        <section className={styles.section}>
          <SectionHeading icon={TargetArrow}>Be specific</SectionHeading>
          <Text as="p">{lead}</Text>
          <blockquote className={styles.example}>{example}</blockquote>
        </section>
        <section className={styles.section}>
          <SectionHeading icon={NumberedList}>Write it step by step</SectionHeading>
          <Text as="p">Here’s how the clear example is built. Each part becomes a step in your skill.</Text>
          <ol className={styles.steps}>{steps.map((step, index) => renderStep(step, index + 1))}</ol>
        </section>
        <section className={styles.section}>
          <SectionHeading>Tips</SectionHeading>
          <ul className={styles.steps}>{tips.map((tip) => renderStep(tip))}</ul>
        </section>
      </div>
    </>
  );
}
