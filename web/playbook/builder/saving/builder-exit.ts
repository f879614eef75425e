/** The history state of a navigation that takes the finished work along, so nobody has to be asked first. */
export const BUILDER_EXIT = { isSkillBuilderExit: true };

export const isBuilderExit = (state: unknown): boolean =>
  typeof state === "object" && state !== null && "isSkillBuilderExit" in state;
