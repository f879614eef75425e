import { useRef } from "react";
import { shallow } from "zustand/shallow";
import { logError } from "@/foundation/observability/log-error";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";

export interface CreatedSource {
  id: string;
  /** Other agents have it, so it must never be deleted here. */
  isShared?: boolean;
}

interface Steps<Input> {
  create: (input: Input) => Promise<CreatedSource>;
  /** Brings the created source up to date if the next attempt differs. Without it, another source replaces it. */
  update?: (id: string, input: Input) => Promise<unknown>;
  /** Gives the source to its agent. */
  assign: (id: string) => Promise<unknown>;
  remove: (id: string) => Promise<unknown>;
}

/**
 * Returns a function that creates a source and gives it to its agent. When only the second step fails, the next attempt
 * goes on from there. If the form closes instead, the source is deleted, because no list would show it.
 */
export function useSourceCreation<Input>({ create, update, assign, remove }: Steps<Input>) {
  const created = useRef<CreatedSource & { input: Input; isAssigned: boolean }>(undefined);
  const { current: form } = useRef({ isClosed: false, isSaving: false });

  async function discard(): Promise<void> {
    const { id, isAssigned, isShared } = created.current ?? {};
    if (id && !isAssigned && !isShared) await remove(id);
    created.current = undefined;
  }

  function discardAfterClosing(): void {
    if (form.isClosed && !form.isSaving)
      discard().catch((error) => logError("Failed to delete a source that no agent got", error));
  }
  useUnmountEffect(() => {
    form.isClosed = true;
    discardAfterClosing();
  });

  async function save(input: Input): Promise<void> {
    if (created.current && !shallow(created.current.input, input)) {
      if (update) await update(created.current.id, input);
      else await discard();
    }
    if (!created.current) {
      const { id, isShared } = await create(input);
      created.current = { id, isShared, input, isAssigned: false };
    }
    created.current.input = input;
    await assign(created.current.id);
    created.current.isAssigned = true;
  }

  return async (input: Input): Promise<void> => {
    form.isSaving = true;
    try {
      await save(input);
    } finally {
      form.isSaving = false;
      discardAfterClosing();
    }
  };
}
