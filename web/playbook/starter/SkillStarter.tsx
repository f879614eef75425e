/*
 * Puts the prompt composer together with what can fill it: a rotating example, a list of examples
 * and panels of inspirations. Both kinds of examples report to one shared model, which knows from
 * the second argument where a hover or an accept came from, and which gives the composer its
 * suggestion. The composer holds the text; the starter keeps just its length and the id of the
 * open panel. Callers and panels reach the composer through functions that look it up when they
 * are called.
 */
import { Fragment, type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { MAX_PROMPT_LENGTH } from "@/foundation/paths/skill-builder-entry";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import type { IconComponent } from "@/icons/icon-component";
import type { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import { ComposerCounter } from "../composer/ComposerCounter";
import type { ComposerInsertRequest } from "../composer/composer-insert";
import { NARROW_COMPOSER } from "../composer/narrow-composer";
import { SkillPromptComposer, type SkillPromptComposerHandle } from "../composer/SkillPromptComposer";
import { ExamplesList } from "./ExamplesList";
import { RotatingExample } from "./RotatingExample";
import type { ListedExample, RotatorExample } from "./skill-example";
import styles from "./starter.module.css";
import { ROTATOR_EXAMPLES, STARTER_EXAMPLES, WORKS_WITH } from "./starter-examples";
import { useSkillExamples } from "./use-skill-examples";
import { WorksWithRow } from "./WorksWithRow";

interface InspirationPanelProps {
  isOpen: boolean;
  onClose: () => void;
  /**
   * Returns false if the composer isn't mounted, otherwise the composer's own answer.
   */
  insert: (request: ComposerInsertRequest) => boolean;
}

/** A button below the composer, and the panel that it opens. */
export interface Inspiration {
  /**
   * Must be unique within the list: it serves as the React key, and panels with the same id would
   * open together.
   */
  id: string;
  label: string;
  /** Says more than the label. */
  title: string;
  icon: IconComponent;
  /**
   * Called in each render of the starter, also while the panel is closed, so the panel has to act
   * on isOpen itself. It is a plain call, not a component: hooks belong in the component that it
   * returns, not in this function.
   */
  renderPanel: (props: InspirationPanelProps) => ReactNode;
}

interface SkillStarterProps {
  skillKind: SkillModeKind;
  onSubmit: (prompt: string) => void;
  onPromptChange?: (prompt: string) => void;
  isSubmitBlocked?: boolean;
  ariaLabel?: string;
  examples?: readonly ListedExample[];
  rotatorItems?: readonly RotatorExample[];
  worksWith?: readonly WorkflowApp[];
  heading?: string;
  /**
   * Replaces the whole default text, including the hint about typing a slash.
   */
  placeholder?: string;
  examplesHeading?: string;
  inspirations?: readonly Inspiration[];
  /**
   * Goes to both the composer and the counter, so that the two agree on the limit.
   */
  maxLength?: number;
  ref?: Ref<SkillPromptComposerHandle>;
}

const PLACEHOLDER = "When something happens, do this";
/**
 * One shared array, so the default keeps its identity between renders; an [] among the parameters
 * would be a new one each time.
 */
const NO_INSPIRATIONS: readonly Inspiration[] = [];

/** Helps to describe a new skill: with examples to start from, and with what skills can do. */
export function SkillStarter({
  skillKind,
  onSubmit,
  onPromptChange,
  isSubmitBlocked = false,
  ariaLabel = "New skill",
  examples = STARTER_EXAMPLES,
  rotatorItems = ROTATOR_EXAMPLES,
  worksWith = WORKS_WITH,
  heading = "What should happen by itself?",
  placeholder,
  examplesHeading = "Start with an example",
  inspirations = NO_INSPIRATIONS,
  maxLength = MAX_PROMPT_LENGTH,
  ref,
}: SkillStarterProps) {
  const isNarrow = useMediaQuery(NARROW_COMPOSER);
  const composerRef = useRef<SkillPromptComposerHandle>(null);
  // Reported by the composer and needed for the counter alone.
  const [length, setLength] = useState(0);
  // A single id instead of a flag per panel, so opening one inspiration closes the one before it.
  // Null means that all are closed.
  const [openInspiration, setOpenInspiration] = useState<string | null>(null);
  // Gets the ref rather than the composer, which doesn't exist yet in the first render. From the
  // full list of examples the model picks the visible ones.
  const model = useSkillExamples({ examples, rotatorItems, composerRef });
  const insert = (request: ComposerInsertRequest) => composerRef.current?.insert(request) ?? false;

  // Passes on the composer's methods one by one, each reading composerRef at the time of the call,
  // so a handle that a caller has kept doesn't hold on to an old composer. While none is mounted
  // the calls do nothing, and insert returns false. A method added to the handle's type has to be
  // passed on here too.
  useImperativeHandle(ref, () => ({
    setText: (text) => composerRef.current?.setText(text),
    focus: () => composerRef.current?.focus(),
    focusAtEnd: () => composerRef.current?.focusAtEnd(),
    insert: (request) => composerRef.current?.insert(request) ?? false,
  }));

  // The lengths are added up so that no empty container is left below the composer when a caller
  // passes empty lists. The refresh button depends on canRefresh: without it onRefresh is
  // undefined, and the list leaves the button out.
  return (
    <section aria-label={ariaLabel} className={styles.starter}>
      <div className={styles.spacer} />
      <div className={styles.footer}>
        <div className={styles.intro}>
          <Heading as="h2" size="lg">
            {heading}
          </Heading>
          <RotatingExample
            items={rotatorItems}
            onPreview={(id) => model.hover(id, "rotator")}
            onLeave={model.leave}
            onAccept={(id) => model.accept(id, "rotator")}
          />
        </div>
        <SkillPromptComposer
          ref={composerRef}
          skillKind={skillKind}
          placeholder={placeholder ?? (isNarrow ? PLACEHOLDER : `${PLACEHOLDER}. Type / for triggers and actions.`)}
          isSubmitBlocked={isSubmitBlocked}
          isExpanded
          showKeywordSuggestions
          suggestion={model.binding}
          onSubmit={onSubmit}
          onTextChange={onPromptChange}
          onTextLengthChange={setLength}
          maxLength={maxLength}
        />
        <ComposerCounter length={length} maxLength={maxLength} />
        {worksWith.length + examples.length + inspirations.length > 0 && (
          <div className={styles.more}>
            {worksWith.length > 0 && <WorksWithRow apps={worksWith} litApps={model.litApps} />}
            {examples.length > 0 && (
              <ExamplesList
                heading={examplesHeading}
                examples={model.visibleExamples}
                previewedId={model.preview?.id}
                onPreview={(id) => model.hover(id, "pointer")}
                onLeave={model.leave}
                onAccept={(id) => model.accept(id, "click")}
                onRefresh={model.canRefresh ? model.refresh : undefined}
              />
            )}
            {inspirations.length > 0 && (
              <div className={styles.inspirations}>
                {inspirations.map(({ id, label, title, icon }) => (
                  <Button key={id} size="sm" icon={icon} tooltipContent={title} onClick={() => setOpenInspiration(id)}>
                    {label}
                  </Button>
                ))}
              </div>
            )}
          </div>
        )}
      </div>
      {inspirations.map(({ id, renderPanel }) => (
        <Fragment key={id}>
          {renderPanel({
            isOpen: openInspiration === id,
            // Closes the panel only if it is still the open one. If "a" calls this late, after "b"
            // was opened, "b" stays open.
            onClose: () => setOpenInspiration((open) => (open === id ? null : open)),
            insert,
          })}
        </Fragment>
      ))}
    </section>
  );
}
