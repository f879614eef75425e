/**
 * Sorts file extensions into broad classes by turning a table of classes into one map from
 * extension to class, built once on load.
 */
const EXTENSIONS = {
  code: ["html", "css", "js"],
  image: ["jpg", "jpeg", "png", "gif", "bmp", "svg", "ico", "webp", "heic"],
  video: ["mp4", "avi", "mov", "webm"],
  pdf: ["pdf"],
  doc: ["doc", "docx", "txt", "rtf", "odt"],
  sheet: ["xls", "xlsx"],
  presentation: ["ppt", "pptx"],
  audio: ["mp3", "wav", "ogg", "oga"],
  archive: ["zip", "tar", "gz", "rar", "7z"],
  executable: ["exe", "bat", "sh", "app", "apk", "msi", "dmg"],
} as const;

export type FileTypeClass = keyof typeof EXTENSIONS | "other";

/**
 * No extension may stand under two classes, or the later one would replace the earlier.
 */
const CLASS_BY_EXTENSION = new Map<string, FileTypeClass>(
  Object.entries(EXTENSIONS).flatMap(([type, extensions]) =>
    extensions.map((extension): [string, FileTypeClass] => [extension, type as FileTypeClass]),
  ),
);

/** Cameras write their extensions in capitals, so case doesn't count. */
export function fileTypeOfExtension(extension: string): FileTypeClass {
  // The extension comes without its dot: "JPG" finds "image", but ".jpg" gives "other".
  return CLASS_BY_EXTENSION.get(extension.toLowerCase()) ?? "other";
}
