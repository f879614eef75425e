type Named = string | { name: string };

function split(file: Named): { base: string; extension: string } {
  const name = typeof file === "string" ? file : file.name;
  const dot = name.lastIndexOf(".");
  // A name that only begins with a dot is a hidden file, not an extension.
  return dot > 0 ? { base: name.slice(0, dot), extension: name.slice(dot + 1) } : { base: name, extension: "" };
}

export const fileExtension = (file: Named): string => split(file).extension;
export const fileBaseName = (file: Named): string => split(file).base;

/** @public */
export function uniqueFileName(file: { name: string }): string {
  return `${file.name}-${Date.now()}`;
}

const KIB = 1024;
const MIB = KIB * KIB;

export function fileSizeLabel(bytes: number): string {
  return bytes < 0.1 * MIB ? `${(bytes / KIB).toFixed(2)} KB` : `${(bytes / MIB).toFixed(2)} MB`;
}
