import { showToast } from "@/design-system/toast/toasts";

const MAX_LENGTH = 200;

/** Checks a new title of an article. The previous title isn't valid either, but no mistake. */
export function validateTitle(title: string, previousTitle: string, { showErrorToast = false } = {}) {
  const trimmed = title.trim();
  const isChanged = trimmed !== previousTitle.trim();
  let problem: string | null = null;
  if (!trimmed) problem = "Article title cannot be empty";
  else if (trimmed.length > MAX_LENGTH) problem = `Article title cannot exceed ${MAX_LENGTH} characters`;
  if (isChanged && problem && showErrorToast) showToast({ kind: "error", content: problem });
  return { isValid: isChanged && !problem, trimmed };
}
