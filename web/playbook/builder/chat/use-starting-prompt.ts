import { useRef } from "react";
import { useLocation, useSearchParams } from "react-router";
import { cleanPrompt, isPromptSentAtOnce, PROMPT_PARAM } from "@/foundation/paths/skill-builder-entry";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";

interface StartingPromptHandlers {
  onFill: (prompt: string) => void;
  onSend: (prompt: string) => void;
}

/**
 * Takes the prompt out of the URL, so that a reload doesn't send it again. Returns whether there still is one, which
 * will change what the page shows.
 */
export function useStartingPrompt({ onFill, onSend }: StartingPromptHandlers): boolean {
  const [searchParams] = useSearchParams();
  const { state } = useLocation();
  const writeSearchParams = useSearchParamsWriter();
  const isTaken = useRef(false);
  const prompt = cleanPrompt(searchParams.get(PROMPT_PARAM) ?? "");

  useMountEffect(() => {
    if (isTaken.current || !searchParams.has(PROMPT_PARAM)) return;
    isTaken.current = true;
    if (prompt && isPromptSentAtOnce(state)) queueMicrotask(() => onSend(prompt));
    else if (prompt) onFill(prompt);
    writeSearchParams({ [PROMPT_PARAM]: null });
  });
  return prompt !== "";
}
