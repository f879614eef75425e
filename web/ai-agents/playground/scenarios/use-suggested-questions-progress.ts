import { useEffect, useState } from "react";

/** What the service is probably doing, so many milliseconds after the request. */
export const GENERATION_STEPS = [
  { title: "Reading your knowledge…", delay: 400 },
  { title: "Finding what customers may ask…", delay: 5000 },
  { title: "Writing test questions…", delay: 12_000 },
] as const;

const REVEAL_DELAY = 900;

export type SuggestedQuestionsProgress =
  { status: "hidden" | "ready" | "revealed" | "refreshing" } | { status: "generating"; title: string };

/** How far the first questions are. The steps need a moment to appear, so a quick response shows none of them. */
export function useSuggestedQuestionsProgress({
  isPending,
  hasQuestions,
}: {
  isPending: boolean;
  hasQuestions: boolean;
}): SuggestedQuestionsProgress {
  const [title, setTitle] = useState<string | null>(null);
  const [isRevealed, setIsRevealed] = useState(false);

  useEffect(() => {
    if (!isPending) return;
    const timers = GENERATION_STEPS.map((step) => setTimeout(() => setTitle(step.title), step.delay));
    return () => {
      for (const timer of timers) clearTimeout(timer);
    };
  }, [isPending]);

  useEffect(() => {
    if (isPending || title === null) return;
    const timer = setTimeout(
      () => {
        setTitle(null);
        setIsRevealed(hasQuestions);
      },
      hasQuestions ? REVEAL_DELAY : 0,
    );
    return () => clearTimeout(timer);
  }, [isPending, title, hasQuestions]);

  if (isPending) return title === null ? { status: "hidden" } : { status: "generating", title };
  if (title !== null && hasQuestions) return { status: "ready" };
  return { status: isRevealed ? "revealed" : "hidden" };
}
