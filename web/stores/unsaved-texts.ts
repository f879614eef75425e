import { omit } from "es-toolkit";
import { showToast } from "@/design-system/toast/toasts";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { createPersistedStore } from "./persist-store";

interface UnsavedText {
  value: string;
  /** The stored text that it would have replaced. */
  opened: string;
}

interface UnsavedTextsStore {
  /** By the field and its record. */
  texts: Partial<Record<string, UnsavedText>>;
  /** Nobody misses a blank text. */
  keep: (field: string, text: UnsavedText) => void;
  forget: (field: string) => void;
  clear: () => void;
}

/** What was typed into the fields of customers, tickets and the like, and couldn't be saved. */
export const useUnsavedTextsStore = createPersistedStore<UnsavedTextsStore>({
  name: "UnsavedTexts",
  create: (set) => ({
    texts: {},
    keep: (field, text) => set(({ texts }) => (text.value.trim() ? { texts: { ...texts, [field]: text } } : {})),
    forget: (field) => set(({ texts }) => (texts[field] ? { texts: omit(texts, [field]) } : {})),
    clear: () => set({ texts: {} }),
  }),
  persisted: [],
  perTab: ["texts"],
});

/** Gets the new text, and the one with which an edit began. Resolves to false if it couldn't be saved. */
export type SaveText = (text: string, opened?: string) => unknown;

interface UnsavedTextOptions {
  /** Names the field and its record. Without it, nothing is kept. */
  field: string | undefined;
  value: string;
  onSave: SaveText | undefined;
  /** `onSave` itself tells the user before it replaces somebody else's text. */
  checksConflicts?: boolean;
}

/** The last save of each field, until its outcome is known. */
const running = new Map<string, unknown>();

/**
 * Keeps a text that couldn't be saved, or whose editor closed with its screen, so that the next edit of the field starts
 * with it: also when another record has been open since.
 */
export function useUnsavedText({ field, value, onSave, checksConflicts }: UnsavedTextOptions) {
  const draft = useUnsavedTextsStore(({ texts }) => (field ? texts[field] : undefined));
  const { keep, forget } = useUnsavedTextsStore.getState();
  return {
    /** Takes the place of an earlier text that couldn't be saved. Resolves to false if this one can't be, either. */
    async save(text: string, opened: string): Promise<boolean> {
      if (field) forget(field);
      if (text === value) return true;
      // What was opened may itself have been refused since.
      const replaced = draft && opened === draft.value ? draft.opened : opened;
      if (field && replaced !== value && !checksConflicts) {
        showToast({ kind: "error", content: new TextConflictError().message });
        keep(field, { value: text, opened: value });
        return false;
      }
      const result = onSave?.(text, opened);
      if (field) running.set(field, result);
      const isSaved = (await result) !== false;
      if (field && running.get(field) === result) {
        running.delete(field);
        const isReplaced = field in useUnsavedTextsStore.getState().texts;
        if (!isSaved && !isReplaced) keep(field, { value: text, opened: value });
      }
      return isSaved;
    },
    /** For the `InlineEdit`. */
    keeper: {
      draft,
      onCancel: () => field && forget(field),
      onInterrupt: (text: string, opened: string) => field && keep(field, { value: text, opened }),
    },
  };
}
