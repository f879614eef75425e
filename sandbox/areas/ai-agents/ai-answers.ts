/** What an AI agent says when it has learned nothing that helps. */
export const UNKNOWN = "I'm not sure about that. Shall I ask a teammate to join?";
