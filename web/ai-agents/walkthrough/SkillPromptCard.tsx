/*
 * Shows a skill as a card with its label, its prompt and tags for its actions. The prompt is
 * either fixed text or, with input given, a field whose value the parent holds: typing calls
 * onChange, and the new text returns through prompt. On mobile the card leaves out the submit
 * button, so a parent needs another way to submit there.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { PromptTag, type PromptTagColor } from "@/design-system/prompt-tag/PromptTag";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./Walkthrough.module.css";
import { useWalkthroughMobile } from "./WalkthroughSection";

export interface SkillAction {
  /**
   * Also the React key of its tag, so labels must differ within a card.
   */
  label: string;
  /**
   * Replaces the label on mobile; without it the label is used there too.
   */
  mobileLabel?: string;
  icon: IconComponent;
  color: PromptTagColor;
}

interface PromptInput {
  placeholder: string;
  ariaLabel: string;
  disabled: boolean;
  onChange: (prompt: string) => void;
}

interface SkillPromptCardProps {
  icon: IconComponent;
  label: string;
  prompt: string;
  /** Makes the prompt a text field. */
  input?: PromptInput;
  actions?: readonly SkillAction[];
  /**
   * Any node; the card attaches no handler, so the button must bring its own or submit a
   * surrounding form.
   */
  submit: ReactNode;
}

/**
 * Has three outcomes: plain text without input, the placeholder as text when input is disabled,
 * and a textarea otherwise. In the disabled case the prompt itself isn't shown.
 */
function Prompt({ prompt, input }: Pick<SkillPromptCardProps, "prompt" | "input">) {
  if (!input) return <Text as="p">{prompt}</Text>;
  const { placeholder, ariaLabel, disabled, onChange } = input;
  if (disabled) {
    return (
      <Text as="p" className={styles.placeholder}>
        {placeholder}
      </Text>
    );
  }
  return (
    <textarea
      rows={3}
      aria-label={ariaLabel}
      placeholder={placeholder}
      value={prompt}
      className={styles.input}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

/** The description of a skill, with what the skill does. */
export function SkillPromptCard({ icon, label, prompt, input, actions = [], submit }: SkillPromptCardProps) {
  const isMobile = useWalkthroughMobile();
  // The footer is left out only on mobile with no actions, when it would be empty. On wider
  // screens it stays for the submit button even without tags. The editable style needs an input
  // that is present and not disabled, matching the case in which Prompt renders a textarea.
  return (
    <div className={styles.card}>
      <div className={styles.card__label}>
        <Icon source={icon} size="small" />
        <Text as="span" semiBold>
          {label}
        </Text>
      </div>
      <div className={classNames(styles.card__box, input && !input.disabled && styles["card__box--editable"])}>
        <Prompt prompt={prompt} input={input} />
        {(actions.length > 0 || !isMobile) && (
          <div className={styles.card__footer}>
            <div className={styles.card__actions}>
              {actions.map((action) => (
                <PromptTag
                  key={action.label}
                  value={isMobile ? (action.mobileLabel ?? action.label) : action.label}
                  icon={action.icon}
                  color={action.color}
                />
              ))}
            </div>
            {!isMobile && submit}
          </div>
        )}
      </div>
    </div>
  );
}
