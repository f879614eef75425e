/*
 * Shows a few ideas out of the given list, with a button that moves on to the next ones. Resting
 * on an idea asks the parent for a preview after a delay, and a click hands over its prompt. A
 * single timer holds the preview that is still to come, and leaving, selecting, paging and
 * unmounting all clear it.
 */
import { useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { Refresh } from "@/icons/lib/Refresh";
import { Sparkles } from "@/icons/lib/Sparkles";
import { getNextOffset, getVisibleTemplates, type SkillPromptTemplate } from "./skill-prompt-templates";
import styles from "./templates.module.css";

/**
 * In milliseconds. A pointer that crosses an idea faster than this starts no preview.
 */
const HOVER_DELAY = 200;

interface TemplatePromptsProps {
  templates: readonly SkillPromptTemplate[];
  onSelectPrompt: (prompt: string) => void;
  onPreviewPromptStart: (prompt: string) => void;
  onPreviewPromptEnd: () => void;
}

/** Ideas for a new skill. One that the pointer rests on is previewed. */
export function TemplatePrompts({
  templates,
  onSelectPrompt,
  onPreviewPromptStart,
  onPreviewPromptEnd,
}: TemplatePromptsProps) {
  const [offset, setOffset] = useState(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const visible = getVisibleTemplates(templates, offset);

  // Stops only a preview that hasn't started. One already shown stays while the pointer moves
  // between ideas, until it leaves the list and `endPreview` runs.
  const cancelPreview = () => clearTimeout(timer.current);
  function startPreview(prompt: string): void {
    // Keeps at most one timer pending, so the idea entered last wins.
    cancelPreview();
    timer.current = setTimeout(() => onPreviewPromptStart(prompt), HOVER_DELAY);
  }
  function endPreview(): void {
    cancelPreview();
    onPreviewPromptEnd();
  }
  // Otherwise a pending timer could still call the parent after this component is gone.
  useUnmountEffect(endPreview);

  return (
    <div className={styles.templates}>
      <Icon source={Sparkles} size="xlarge" color={DesignToken.ContentBasicPurple} />
      <Heading as="h1" size="lg" textAlign="center">
        Describe your skill. We'll build it.
      </Heading>
      <ul key={offset} className={styles.list} onMouseLeave={endPreview}>
        {visible.map(({ id, text, prompt }) => (
          <li key={id}>
            <Button
              kind="text"
              size="sm"
              onMouseEnter={() => startPreview(prompt)}
              onMouseLeave={cancelPreview}
              onClick={() => {
                // A click within the delay would otherwise be followed by a preview of the prompt
                // just selected.
                cancelPreview();
                onSelectPrompt(prompt);
              }}
            >
              {text}
            </Button>
          </li>
        ))}
      </ul>
      {templates.length > visible.length && (
        <Button
          kind="plain"
          size="sm"
          icon={Refresh}
          onClick={() => {
            // The new offset is the list's key, so the list is replaced. With the button pressed
            // by keyboard, an idea could vanish under a resting pointer without a leave event, so
            // the preview is ended here.
            endPreview();
            setOffset(getNextOffset(templates, offset));
          }}
        >
          Show other ideas
        </Button>
      )}
    </div>
  );
}
