/*
 * Keeps a queue of files that are uploading or have failed, while the ids of finished documents
 * live in the form itself. `addFiles` and `retry` start `upload`, which moves a file from the
 * queue to the form once the server has accepted it. `runningKeys` decides whether an answer still
 * counts: removing a file or unmounting takes its key out, and a late answer is then dropped.
 */
import { clamp } from "es-toolkit";
import { useEffect, useRef, useState } from "react";
import { type UseFormReturn, useWatch } from "react-hook-form";
import { smsCampaignDocumentQuery } from "@/services/sms/registration/campaigns";
import { smsCampaignsClient } from "@/services/sms/registration/campaigns.instance";
import type { ProgramValues } from "../program/program-form";
import { PROGRAM_LIMITS } from "../program/program-options";

export interface QueuedUpload {
  key: number;
  file: File;
  /** From 0 to 100. */
  progress: number;
  status: "uploading" | "error";
}

export type DocumentUploads = ReturnType<typeof useCampaignDocumentUploads>;

type ProgramForm = Pick<UseFormReturn<ProgramValues>, "control" | "getValues" | "setValue">;

/** Uploads a program's supporting documents while the rest of its form is filled in, and adds their ids to it. */
export function useCampaignDocumentUploads({ control, getValues, setValue }: ProgramForm) {
  const documentIds = useWatch({ control, name: "supportingDocuments" });
  const [queue, setQueue] = useState<QueuedUpload[]>([]);
  const [error, setError] = useState<string>();
  // Only counts up, so a key is not used twice and two copies of the same file remain separate
  // rows.
  const lastKey = useRef(0);
  // The response to an upload that is no longer in here is ignored.
  const [runningKeys] = useState(() => new Set<number>());
  useEffect(() => () => runningKeys.clear(), [runningKeys]);

  const update = (key: number, changes: Partial<QueuedUpload>) =>
    setQueue((items) => items.map((item) => (item.key === key ? { ...item, ...changes } : item)));
  const dequeue = (key: number) => setQueue((items) => items.filter((item) => item.key !== key));
  // Reads the ids at the moment of the change. Uploads end long after the render that started
  // them, and ids remembered from that render would overwrite documents added since.
  const changeDocuments = (change: (ids: string[]) => string[]) =>
    setValue("supportingDocuments", change(getValues("supportingDocuments")), {
      shouldDirty: true,
      shouldValidate: true,
    });

  async function upload({ key, file }: QueuedUpload): Promise<void> {
    runningKeys.add(key);
    const { result } = await smsCampaignsClient.uploadDocument(file, ({ lengthComputable, loaded, total }) => {
      // 3 MB loaded of 12 MB gives 25. Without a known total the last progress stays.
      if (lengthComputable && total > 0) update(key, { progress: clamp((loaded / total) * 100, 0, 100) });
    });
    // `delete` tests and clears in one step: false means that the answer is no longer wanted, and
    // true frees the key for a later retry.
    if (!runningKeys.delete(key)) return;
    if (!result) return update(key, { status: "error" });
    smsCampaignDocumentQuery.set(result.document_id, result);
    // The Set keeps an id single if two uploads come back with the same one.
    changeDocuments((ids) => [...new Set([...ids, result.document_id])]);
    dequeue(key);
  }

  // Failed files hold their slot until they are removed. With a limit of 5, two attached documents
  // and one queued file leave 2.
  const remainingSlots = Math.max(0, PROGRAM_LIMITS.documents - documentIds.length - queue.length);
  return {
    documentIds,
    queue,
    error,
    remainingSlots,
    hasPendingUploads: queue.some(({ status }) => status === "uploading"),
    addFiles(files: File[]): void {
      // All or nothing: if three files are chosen for two slots, none of them is added.
      if (files.length > remainingSlots) {
        setError(`You can attach up to ${PROGRAM_LIMITS.documents} documents. Remove a file before adding more.`);
        return;
      }
      const items = files.map(
        (file): QueuedUpload => ({ key: ++lastKey.current, file, progress: 0, status: "uploading" }),
      );
      setError(undefined);
      setQueue((current) => [...current, ...items]);
      for (const item of items) void upload(item);
    },
    retry(key: number): void {
      const item = queue.find((candidate) => candidate.key === key);
      // A key that is still running is refused, so a double click doesn't send the file twice.
      if (!item || runningKeys.has(key)) return;
      update(key, { status: "uploading", progress: 0 });
      void upload(item);
    },
    removeQueued(key: number): void {
      runningKeys.delete(key);
      dequeue(key);
      setError(undefined);
    },
    removeDocument(id: string): void {
      changeDocuments((ids) => ids.filter((other) => other !== id));
      setError(undefined);
    },
  };
}
