/*
 * Decides which files a visitor may attach to a form and words the refusal of the others.
 * `addAttachments` tests each chosen file with `findProblem` and then caps the list, leaving the
 * array it was given unchanged.
 */
import { fileExtension } from "@/foundation/files/file-name";
import { shorten } from "../../text/shorten";
import type { Answer } from "./step-form-model";

export const MAX_FILES = 3;
const MAX_BYTES = 5 * 1024 * 1024;
/** Programs, which mail servers refuse. */
const REFUSED_TYPE = /^application\/(x-)?(msdownload|msdos-program|msi|sh|shellscript|executable|java-archive)$/;
const REFUSED_EXTENSIONS = ["exe", "bat", "cmd", "com", "msi", "scr", "sh", "jar"];

/**
 * A file whose type the browser can't tell is refused like a program. Exactly 5,242,880 bytes
 * still pass.
 */
function findProblem(file: File, attached: File[]): string | undefined {
  if (!file.type || REFUSED_TYPE.test(file.type) || REFUSED_EXTENSIONS.includes(fileExtension(file).toLowerCase()))
    return `File type for ${shorten(file.name, 8)} file is not supported.`;
  if (file.size > MAX_BYTES) return `File ${shorten(file.name, 8)} exceeds the size limit of 5 MB.`;
  if (attached.some(({ name }) => name === file.name)) return `File ${shorten(file.name, 18)} is already added.`;
  return undefined;
}

/** Appends the acceptable ones of the chosen files. `error` is the last problem found. */
export function addAttachments(attached: File[], chosen: File[]): { files: File[]; error?: string } {
  const files = [...attached];
  let error: string | undefined;
  for (const file of chosen) {
    // Testing against the growing list also catches two files of one name within a single choice.
    const problem = findProblem(file, files);
    if (problem) error = problem;
    else files.push(file);
  }
  // Two attached and two acceptable new files make four: the first three stay, and this message
  // replaces any earlier one.
  if (files.length > MAX_FILES) error = `Only ${MAX_FILES} files are allowed.`;
  return { files: files.slice(0, MAX_FILES), error };
}

export function attachedFiles(answer: Answer | undefined): File[] {
  return Array.isArray(answer) ? answer.filter((item) => item instanceof File) : [];
}
