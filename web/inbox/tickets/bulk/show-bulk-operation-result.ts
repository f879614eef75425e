/*
 * Turns the counts of a finished bulk run into toasts, one for the successes and one for the
 * failures.
 */
import { showToast } from "@/design-system/toast/toasts";
import { countOf } from "@/foundation/format/numbers";

const getSubject = (count: number) => countOf(count, "ticket was", "tickets were");

/** `operation` is a past participle, such as "deleted". */
export function showBulkOperationResult(
  { successCount, failureCount }: { successCount: number; failureCount: number },
  operation: string,
): void {
  // Counts of 2 and 1 with "deleted" give "2 tickets were deleted." and "1 ticket was not
  // deleted."
  if (successCount > 0) showToast({ kind: "success", content: `${getSubject(successCount)} ${operation}.` });
  if (failureCount > 0) showToast({ kind: "error", content: `${getSubject(failureCount)} not ${operation}.` });
}
