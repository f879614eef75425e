/*
 * Provides the shared client that sends a text and the wanted action to the server and receives
 * the refined text.
 */
import { singleton } from "@/foundation/config/singleton";
import { type RefinementAction, WRITING_TIMEOUT } from "../copilot/text-refinements.types";
import { createFernholtClient } from "./create-fernholt-client";

export const textRefinementsClient = singleton(() => {
  const client = createFernholtClient("textRefinements");
  return {
    // The timeout signal is made per call, since its clock starts at creation.
    refine: (json: { action: RefinementAction; input: string }) =>
      client.post<{ text: string }>("", { json, signal: AbortSignal.timeout(WRITING_TIMEOUT) }),
  };
});
