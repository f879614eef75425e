import type { EditorState, LexicalEditor } from "lexical";

type Method = (...args: unknown[]) => unknown;

/** Methods that do nothing once the session is closed. */
const WRITERS = new Set<keyof LexicalEditor>([
  "update",
  "setEditorState",
  "setEditable",
  "dispatchCommand",
  "focus",
  "blur",
]);

/** Methods whose listener is no longer called once the session is closed, with the listener's position. */
const LISTENER_POSITIONS = new Map<keyof LexicalEditor, number>([
  ["registerUpdateListener", 0],
  ["registerTextContentListener", 0],
  ["registerCommand", 1],
  ["registerMutationListener", 1],
  ["registerNodeTransform", 1],
]);

/** One conversation's turn in an editor that many share. */
export interface EditorSession {
  /**
   * The shared editor while the session is open. Afterwards it ignores writes, notifies no listener and reads as the
   * session left it, so that a late response or timer can't reach the next conversation.
   */
  editor: LexicalEditor;
  open: () => void;
  close: () => void;
}

export function createEditorSession(shared: LexicalEditor): EditorSession {
  let finalState: EditorState | undefined;
  const methods = new Map<keyof LexicalEditor, Method>();

  function whileOpen(method: Method): Method {
    return (...args) => (finalState ? false : method(...args));
  }

  function guard(name: keyof LexicalEditor, method: Method): Method {
    if (WRITERS.has(name)) return whileOpen(method);
    if (name === "getEditorState") return () => finalState ?? method();
    if (name === "read") {
      return (...args) => (finalState ? finalState.read(args.at(-1) as Method, { editor: shared }) : method(...args));
    }
    const at = LISTENER_POSITIONS.get(name);
    return at === undefined ? method : (...args) => method(...args.with(at, whileOpen(args[at] as Method)));
  }

  const editor = new Proxy(shared, {
    get(target, name: keyof LexicalEditor) {
      const member: unknown = Reflect.get(target, name);
      if (typeof member !== "function" || name === "constructor") return member;
      if (!methods.has(name)) methods.set(name, guard(name, member.bind(target)));
      return methods.get(name);
    },
  });

  return {
    editor,
    open() {
      finalState = undefined;
    },
    close() {
      finalState = shared.getEditorState();
    },
  };
}
