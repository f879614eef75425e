/*
 * Shows the banner at the top of the playbook list, where a prompt is typed or picked from the
 * ideas and then handed to the skill builder by navigation. The prompt lives in this component's
 * state, and the idea buttons are there only while it is empty. The id of the chosen idea is kept
 * beside it, so that a submission can be traced to its idea.
 */
import { useRef, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { buildSkillBuilderPath, truncatePrompt } from "@/foundation/paths/skill-builder-entry";
import { track } from "@/services/analytics/analytics.instance";
import { PromptField } from "../../prompt-field/PromptField";
import { useStateProperties } from "../use-state-properties";
import styles from "./HeroBanner.module.css";
import { HeroVideoCard } from "./HeroVideoCard";
import { SKILL_IDEAS } from "./skill-ideas";

/** Takes the idea for a new skill and opens the skill builder with it. */
export function HeroBanner() {
  const navigate = useNavigate();
  const { pathname, search } = useLocation();
  // Includes the query, so that the way back from the builder restores the tab and filters, for
  // example /playbook?kind=drafts.
  const from = pathname + search;
  const stateProperties = useStateProperties();
  const box = useRef<HTMLTextAreaElement>(null);
  // Tells a focus set by code from one by the user. It is a ref because handleFocus must see the
  // change at once, before any new render.
  const isChoosingIdea = useRef(false);
  const [prompt, setPrompt] = useState("");
  const [ideaId, setIdeaId] = useState<string>();
  // The ideas are for an empty box, and make room for what is written.
  const chipsLevel = prompt === "" ? "all" : "none";

  function handleFocus(): void {
    if (!isChoosingIdea.current) track().playbookHeroClicked({ ...stateProperties, action: "input" });
  }

  // Editing an idea keeps its id, so the submission still counts as coming from it. Only emptying
  // the box forgets it.
  function changePrompt(next: string): void {
    setPrompt(next);
    if (next === "") setIdeaId(undefined);
  }

  function chooseIdea({ id, prompt: idea }: (typeof SKILL_IDEAS)[number]): void {
    track().playbookHeroClicked({ ...stateProperties, action: "idea", source_id: id });
    setIdeaId(id);
    setPrompt(truncatePrompt(idea));
    // focus() runs the focus handler before it returns, so the flag has to be up around exactly
    // this call. Otherwise one click would be tracked as both "idea" and "input".
    isChoosingIdea.current = true;
    box.current?.focus();
    isChoosingIdea.current = false;
  }

  function submit(): void {
    // The trimmed text is what gets measured and sent, and blank text stops here.
    const text = prompt.trim();
    if (!text) return;
    track().playbookPromptSubmitted({
      ...stateProperties,
      entry_point: "hero_banner",
      prompt_length: text.length,
      ...(ideaId && { source_id: ideaId }),
    });
    // autoSend travels in the history state, not in the URL.
    void navigate(buildSkillBuilderPath({ prompt: text, from }), { state: { autoSend: true }, viewTransition: true });
  }

  return (
    <section
      aria-label="Playbook"
      data-testid="playbook-banner"
      data-chips-level={chipsLevel}
      className={styles.banner}
    >
      <div className={styles.main}>
        <Heading as="h2" size="sm">
          What should happen by itself?
        </Heading>
        <PromptField ref={box} prompt={prompt} onChange={changePrompt} onFocus={handleFocus} onSubmit={submit} />
        {chipsLevel === "all" && (
          <div className={styles.ideas}>
            {SKILL_IDEAS.map((idea) => (
              <Button key={idea.id} size="xs" onClick={() => chooseIdea(idea)}>
                {idea.label}
              </Button>
            ))}
            <Button
              kind="plain"
              size="xs"
              onClick={() => void navigate(buildSkillBuilderPath({ from }), { viewTransition: true })}
            >
              More ideas
            </Button>
          </div>
        )}
      </div>
      <HeroVideoCard />
    </section>
  );
}
