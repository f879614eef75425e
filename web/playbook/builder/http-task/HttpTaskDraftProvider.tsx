/*
 * Keeps the editable request and the test values in React state and hands them, with the actions
 * that change them, to the components below through a context. Each action gives its state setter
 * a function of the previous state, so several changes in one event build on each other. The row
 * actions of parameters and headers come from one factory, which is told how to change its own
 * list.
 */
import { createContext, type ReactNode, useContext, useMemo, useState } from "react";
import { type HttpMethod, type HttpTaskDraft, toDraft, withAddress } from "./http-task-draft";
import { addRow, type KeyValueRow } from "./key-value-rows";

function createRowActions(change: (update: (rows: KeyValueRow[]) => KeyValueRow[]) => void) {
  // The other rows keep their objects, and an id that is no longer in the list changes nothing.
  const updateRow = (id: number, fields: Partial<KeyValueRow>) =>
    change((rows) => rows.map((row) => (row.id === id ? { ...row, ...fields } : row)));
  return {
    add: () => change(addRow),
    remove: (id: number) => change((rows) => rows.filter((row) => row.id !== id)),
    updateKey: (id: number, key: string) => updateRow(id, { key }),
    updateValue: (id: number, value: string) => updateRow(id, { value }),
  };
}

function useDraftState(initialDraft: Partial<HttpTaskDraft>) {
  // The defaults come first, so a partial initial draft is filled up. Later values of initialDraft
  // have no effect.
  const [draft, setDraft] = useState<HttpTaskDraft>({ ...toDraft(), ...initialDraft });
  const [testValues, setTestValues] = useState<Record<string, string>>({});
  // The actions use nothing but state setters, which React keeps stable. The empty dependency list
  // therefore never leaves them outdated, and they stay the same functions between renders.
  const actions = useMemo(() => {
    const update = (fields: Partial<HttpTaskDraft>) => setDraft((before) => ({ ...before, ...fields }));
    const params = createRowActions((change) => setDraft((before) => ({ ...before, params: change(before.params) })));
    const headers = createRowActions((change) =>
      setDraft((before) => ({ ...before, headers: change(before.headers) })),
    );
    return {
      setMethod: (method: HttpMethod) => update({ method }),
      applyUrlInput: (address: string) => setDraft((before) => withAddress(before, address)),
      setBody: (body: string) => update({ body }),
      addParamRow: params.add,
      removeParamRow: params.remove,
      updateParamRowKey: params.updateKey,
      updateParamRowValue: params.updateValue,
      addHeaderRow: headers.add,
      removeHeaderRow: headers.remove,
      updateHeaderRowKey: headers.updateKey,
      updateHeaderRowValue: headers.updateValue,
      setTestValue: (name: string, text: string) => setTestValues((before) => ({ ...before, [name]: text })),
    };
  }, []);
  return { draft, testValues, ...actions };
}

const HttpTaskDraftContext = createContext<ReturnType<typeof useDraftState> | null>(null);

interface HttpTaskDraftProviderProps {
  initialDraft: Partial<HttpTaskDraft>;
  children: ReactNode;
}

/**
 * Holds the request and the example values for as long as their card is shown. They may hold the keys of another
 * system, so they are kept nowhere else.
 */
export function HttpTaskDraftProvider({ initialDraft, children }: HttpTaskDraftProviderProps) {
  return <HttpTaskDraftContext value={useDraftState(initialDraft)}>{children}</HttpTaskDraftContext>;
}

export function useHttpTaskDraft() {
  const context = useContext(HttpTaskDraftContext);
  if (!context) throw new Error("useHttpTaskDraft must be inside HttpTaskDraftProvider.");
  return context;
}
