/*
 * Keeps the page of visible examples and a single preview, which moves through the phases showing,
 * leaving and accepting. Hovering shows an example's prompt as ghost text in the composer, leaving
 * fades it out, and accepting writes it into the composer after a short wait. The rows and the
 * composer act on the same preview: rows call hover, leave and accept, while the composer goes
 * through binding. State updates check the current phase, so a late timer can't undo a newer step.
 */
import { type RefObject, useRef, useState } from "react";
import { DurationToken } from "@/design-system/tokens/design-tokens";
import { readMilliseconds } from "@/design-system/tokens/read-milliseconds";
import { useTimerSlot } from "@/foundation/react/use-timer-slot";
import type { WorkflowApp } from "@/services/workflows/workflows-api.types";
import type { SkillPromptComposerHandle } from "../composer/SkillPromptComposer";
import type { GhostTextBinding } from "../composer/use-ghost-text";
import type { ListedExample, RotatorExample } from "./skill-example";

const PAGE_SIZE = 5;
const HOVER_DELAY = 150;
const LEAVE_DELAY = 140;
/** After an example was accepted, the row under the pointer previews nothing. */
const REST_AFTER_ACCEPT = 600;

type Source = "pointer" | "rotator";

interface Preview {
  id: string;
  source: Source;
  phase: "showing" | "leaving" | "accepting";
}

interface SkillExamplesOptions {
  examples: readonly ListedExample[];
  rotatorItems: readonly RotatorExample[];
  composerRef: RefObject<SkillPromptComposerHandle | null>;
}

/** The list begins again after its end, so that as many are shown as there is room for. */
const getPage = <Example>(examples: readonly Example[], offset: number): Example[] =>
  [...examples.slice(offset), ...examples.slice(0, offset)].slice(0, PAGE_SIZE);

/** Which examples are shown, and which one the composer previews or takes over. */
export function useSkillExamples({ examples, rotatorItems, composerRef }: SkillExamplesOptions) {
  // The offset is stored with the ids it was made for. When the list changes, the key no longer
  // matches and the offset reads as 0 in that same render, without an effect to reset it.
  const pageKey = examples.map(({ id }) => id).join("\n");
  const [page, setPage] = useState({ offset: 0, pageKey });
  const offset = page.pageKey === pageKey ? page.offset : 0;
  const [state, setPreview] = useState<Preview | null>(null);
  const previewing = useTimerSlot();
  const accepting = useTimerSlot();
  // Minus infinity makes the elapsed time infinite, so the first hover isn't held back by the rest
  // after an accept.
  const lastAccept = useRef(Number.NEGATIVE_INFINITY);

  const find = (id: string) => [...examples, ...rotatorItems].find((example) => example.id === id);
  const example = state && find(state.id);
  // A preview whose id is no longer in either list counts as none, even while the state still
  // holds it.
  const preview = state && example ? { ...state, example } : null;

  const show = (id: string, source: Source) =>
    setPreview((current) =>
      current?.id === id && current.source === source && current.phase === "showing"
        ? current
        : { id, source, phase: "showing" },
    );
  // Does nothing unless the preview is in the phase from, so a preview being accepted can't be
  // turned back into a leaving one.
  const changePhase = (from: Preview["phase"], phase: Preview["phase"]) =>
    setPreview((current) => (current?.phase === from ? { ...current, phase } : current));

  function hide(): void {
    previewing.clear();
    setPreview(null);
  }

  function hover(id: string, source: Source): void {
    if (source === "rotator") {
      previewing.clear();
      show(id, source);
    } else if (performance.now() - lastAccept.current >= REST_AFTER_ACCEPT) {
      // A pointer that returns during the fade brings the old preview back at once; the preview of
      // the new row follows after the delay.
      changePhase("leaving", "showing");
      previewing.set(() => show(id, source), HOVER_DELAY);
    }
  }

  function leave(): void {
    previewing.set(() => {
      changePhase("showing", "leaving");
      previewing.set(
        () => setPreview((current) => (current?.phase === "leaving" ? null : current)),
        readMilliseconds(DurationToken.Fast1),
      );
    }, LEAVE_DELAY);
  }

  // The example is looked up before the wait, so the text that was accepted is written even if the
  // lists change meanwhile. Clearing previewing keeps a pending hover or leave from replacing the
  // accepting phase.
  function accept(id: string, how: "click" | "tab" | "rotator"): void {
    const accepted = find(id);
    if (!accepted) return;
    previewing.clear();
    lastAccept.current = performance.now();
    setPreview({ id, source: how === "rotator" ? "rotator" : "pointer", phase: "accepting" });
    accepting.set(() => {
      composerRef.current?.setText(accepted.prompt);
      composerRef.current?.focusAtEnd();
      setPreview(null);
    }, readMilliseconds(DurationToken.Fast2));
  }

  const binding: GhostTextBinding = {
    ghostText: preview?.example.prompt,
    isAccepting: preview?.phase === "accepting",
    isLeaving: preview?.phase === "leaving",
    onAccept() {
      if (preview) accept(preview.id, "tab");
      return preview !== null;
    },
    // The answer tells whether there was a preview in this render; hide() doesn't alter the
    // constant, so the order of the two lines is harmless.
    onDismiss() {
      hide();
      return preview !== null;
    },
  };

  return {
    visibleExamples: getPage(examples, offset),
    canRefresh: examples.length > PAGE_SIZE,
    preview,
    litApps: new Set<WorkflowApp>(preview?.example.apps),
    hover,
    leave,
    accept,
    refresh() {
      hide();
      // With seven examples the offsets run 0, 5, 3, 1, 6, 4, 2 and then 0 again.
      setPage({ offset: (offset + PAGE_SIZE) % examples.length, pageKey });
    },
    binding,
  };
}
