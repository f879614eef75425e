import { idFrom } from "../../core/ids";
import { invalid } from "../../core/service-error";
import type { StoredDocument, StoredLearnedSource } from "./knowledge.state";

/** Office had them before its present formats. */
const OLD_TYPES = ["DOC", "PPT"];

export const getFileType = (name: string) => name.slice(name.lastIndexOf(".") + 1).toUpperCase();

/** Returns the file's text as markdown, or throws an error that says why there is none. */
export async function readFileText(file: File): Promise<string> {
  // They are large, and most sandboxes learn no files.
  const { FILE_READERS } = await import("./file-readers");
  const type = getFileType(file.name);
  const read = FILE_READERS[type];
  if (!read)
    throw invalid(
      OLD_TYPES.includes(type)
        ? `Files of the older type ${type} can't be read. Save this one as ${type}X, and add that.`
        : "Files of this type can't be read.",
    );
  const content = new Uint8Array(await file.arrayBuffer());
  const text = await Promise.resolve(content)
    .then(read)
    .catch(() => {
      throw invalid("This file can't be read. It may be damaged or protected by a password.");
    });
  if (!text.trim()) throw invalid("This file has no text. The pages of a scanned document are only images.");
  return text;
}

/** Returns the one document that a file consists of, or none if it can't be read. */
export const readFile = ({ id, name, text }: StoredLearnedSource): StoredDocument[] =>
  text ? [{ id: idFrom(`document ${id}`), category: "File", name, content: text }] : [];
