import type { Backend } from "../../core/backend";
import { later } from "../../core/later";
import type { StoredHubSource, StoredLearnedSource } from "./knowledge.state";
import { readFile } from "./read-file";
import { readWebsite } from "./read-website";

const QUEUE_TIME = 400;
const READING_TIME = 400;
const READING_STEPS = 4;

const setStatus = (source: StoredLearnedSource | StoredHubSource, changes: Partial<StoredLearnedSource>) =>
  Object.assign(source, changes, { updated_at: new Date().toISOString() });

/** The running attempt of each source; a newer one or a cancellation replaces it. */
const attempts = new WeakMap<object, symbol>();

/** Waits, reads the source page by page, and only then replaces what agents know of it. */
export function startLearning(backend: Backend, source: StoredLearnedSource): void {
  const attempt = Symbol(source.id);
  attempts.set(source, attempt);
  setStatus(source, { status: "PENDING", learning_progress: undefined });

  function read(step: number): void {
    if (attempts.get(source) !== attempt) return;
    const isWebsite = source.source_type === "URL";
    const found = isWebsite ? readWebsite(source, backend.workspace) : readFile(source);
    const documents = found.filter(({ id }) => !source.removedDocumentIds.includes(id));
    if (step < READING_STEPS) {
      const scraped_pages = Math.floor((documents.length * step) / READING_STEPS);
      setStatus(source, { status: "IN_PROGRESS", ...(isWebsite && { learning_progress: { scraped_pages } }) });
      later(backend, READING_TIME, () => read(step + 1));
      return;
    }
    attempts.delete(source);
    if (documents.length === 0) {
      setStatus(source, { status: "FAILED", learning_progress: undefined });
      return;
    }
    setStatus(source, {
      status: "COMPLETED",
      learned_at: new Date().toISOString(),
      learning_progress: undefined,
      documents,
      ...(isWebsite && { page_count: documents.length }),
    });
  }
  later(backend, QUEUE_TIME, () => read(0));
}

/** Gives up learning a source, or an attempt that failed. What agents knew of it before stays. */
export function cancelLearning(source: StoredLearnedSource): boolean {
  if (!attempts.delete(source) && source.status !== "FAILED") return false;
  setStatus(source, { status: source.learned_at ? "COMPLETED" : "FAILED", learning_progress: undefined });
  return true;
}

/** Lets agents answer from the current text of an article or a question. */
export function synchronize(backend: Backend, source: StoredHubSource): void {
  const attempt = Symbol(source.id);
  attempts.set(source, attempt);
  setStatus(source, { status: "IN_PROGRESS" });
  later(backend, READING_TIME, () => {
    if (attempts.get(source) !== attempt) return;
    source.status = "COMPLETED";
    source.synchronized_at = new Date().toISOString();
  });
}
