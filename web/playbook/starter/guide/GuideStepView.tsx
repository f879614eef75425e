/*
 * Renders one step or tip of the writing guide: picture, heading, text and below them either a
 * button or a row of app icons. It keeps no state; whether the step is done and whether its button
 * may show come from SkillWritingGuide, which also handles the click.
 */
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { Check } from "@/icons/lib/Check";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";
import { ProductIcon } from "../ProductIcon";
import { WORKS_WITH } from "../starter-examples";
import { GuideIllustration } from "./GuideIllustration";
import styles from "./guide.module.css";
import type { GuideStep } from "./guide-steps";

interface GuideStepViewProps {
  step: GuideStep;
  /**
   * Left out for tips. The check is against undefined, so a 0 would still be shown.
   */
  number?: number;
  isAiAgent: boolean;
  /**
   * Changes the look and name of the button but does not disable it, so a done step can be added
   * again.
   */
  isDone: boolean;
  /**
   * Matters only for a step with a cta. When it is false for such a step, neither button nor app
   * icons appear.
   */
  isCtaShown: boolean;
  onCta: () => void;
}

export function GuideStepView({ step, number, isAiAgent, isDone, isCtaShown, onCta }: GuideStepViewProps) {
  // cta decides the lower part: null brings the app icons. Once the step is done, the button's
  // aria-label is dropped, so that its accessible name becomes the visible "Added" and no longer
  // the invitation to add.
  const { id, heading, body, cta } = step;
  return (
    <div className={styles.step}>
      <GuideIllustration id={id} isAiAgent={isAiAgent} />
      <div className={styles.step__text}>
        <div className={styles.step__heading}>
          {number !== undefined && (
            <Text size="xs" bold className={styles.step__number}>
              {number}
            </Text>
          )}
          <Text as="h4" semiBold>
            {heading}
          </Text>
        </div>
        <Text as="p" size="sm">
          {body}
        </Text>
        {cta && isCtaShown && (
          <Button
            size="sm"
            icon={isDone ? Check : null}
            aria-label={isDone ? undefined : cta.ariaLabel}
            onClick={onCta}
          >
            {isDone ? "Added" : cta.label}
          </Button>
        )}
        {!cta && (
          // biome-ignore lint/a11y/useSemanticElements: there is nothing to fill in.
          <div role="group" aria-label="Works with" className={styles.products}>
            {WORKS_WITH.map((app) => {
              // An app without a look, or whose look has no label, is named by its raw value, so
              // the image always gets a name from one of the two.
              const name = getWorkflowAppLook(app)?.label ?? app;
              return (
                <span key={app} role="img" aria-label={name} title={name}>
                  <ProductIcon product={app} size="small" />
                </span>
              );
            })}
          </div>
        )}
      </div>
    </div>
  );
}
