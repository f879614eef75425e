/*
 * Maps a file extension to an icon type and a color and renders the icon. Related extensions share
 * one look, so DOC and DOCX can't drift apart.
 */
import { fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { Icon, type IconSize } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { FileTypeClass } from "@/foundation/files/file-type";

interface Look {
  type: FileTypeClass;
  color: DesignToken;
}

/**
 * Missing from the map below on purpose of the fallback: "PDF" gets this look because it has no
 * entry, and so does an unknown extension.
 */
const PDF: Look = { type: "pdf", color: DesignToken.SurfaceAvatarMain2 };
const DOCUMENT: Look = { type: "doc", color: DesignToken.SurfaceAvatarMain7 };
/**
 * Has the same icon type as `DOCUMENT`; the color tells them apart.
 */
const TEXT: Look = { type: "doc", color: DesignToken.SurfaceAvatarMain3 };
const TABLE: Look = { type: "sheet", color: DesignToken.SurfaceAvatarMain4 };
const SLIDES: Look = { type: "presentation", color: DesignToken.SurfaceAvatarMain12 };

/** The files that agents can learn, by their extension. */
const LOOKS = new Map([
  ["DOC", DOCUMENT],
  ["DOCX", DOCUMENT],
  ["TXT", TEXT],
  ["MD", TEXT],
  ["CSV", TABLE],
  ["TSV", TABLE],
  ["PPT", SLIDES],
  ["PPTX", SLIDES],
]);

interface FileSourceIconProps {
  /** The extension in capitals. */
  fileType: string;
  customColor?: DesignToken;
  size?: IconSize;
}

export function FileSourceIcon({ fileType, customColor, size = "large" }: FileSourceIconProps) {
  // The lookup is case-sensitive: "CSV" gives the table look, "csv" the PDF one.
  const { type, color } = LOOKS.get(fileType) ?? PDF;
  return (
    <Icon
      source={fileTypeIcon(type)}
      size={size}
      color={customColor ?? color}
      aria-label="file-icon"
      data-testid="file-source-icon"
    />
  );
}
