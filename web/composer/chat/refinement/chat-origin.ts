/*
 * Builds the origin that chat refinements pass along for tracking.
 */
import type { RefinementOrigin } from "../../refinement/refinement-options";

export const getChatOrigin = (isNote: boolean, placement: string): RefinementOrigin => ({
  location: "inbox",
  is_private_message: isNote,
  placement,
});
