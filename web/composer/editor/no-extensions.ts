/** Takes the place of the editor library's builder of extensions, which none of our editors has. */
export const LexicalBuilder = { maybeFromEditor: () => undefined };
