import { fileSizeLabel } from "@/foundation/files/file-name";
import { splitCommaList } from "@/foundation/validation/email";

interface FileRules {
  /** As for a file input: extensions, media types, or groups such as "image/*", separated by commas. */
  accept?: string;
  /** Bytes. */
  maxSize?: number;
}

function isAcceptedType({ name, type }: File, accept: string): boolean {
  const rules = splitCommaList(accept.toLowerCase());
  return (
    rules.length === 0 ||
    rules.some((rule) => {
      if (rule.startsWith(".")) return name.toLowerCase().endsWith(rule);
      return rule.endsWith("/*") ? type.startsWith(rule.slice(0, -1)) : type === rule;
    })
  );
}

/** Why a file is rejected; undefined if it is accepted. */
export function getRefusal(file: File, { accept = "", maxSize = Number.POSITIVE_INFINITY }: FileRules) {
  if (!isAcceptedType(file, accept)) return "This type of file isn't supported";
  if (file.size > maxSize) return `The file is larger than ${fileSizeLabel(maxSize).replace(".00", "")}`;
}
