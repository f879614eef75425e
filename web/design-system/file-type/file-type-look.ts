/*
 * Maps each class of file to an icon and a color token. Both functions read one table, typed as a
 * full `Record`, so a new `FileTypeClass` without an entry fails to compile. That is why the
 * lookups have no fallback: a string from outside the union would make them throw.
 */
import type { FileTypeClass } from "@/foundation/files/file-type";
import type { IconComponent } from "@/icons/icon-component";
import { FiletypeAudio } from "@/icons/lib/FiletypeAudio";
import { FiletypeCode } from "@/icons/lib/FiletypeCode";
import { FiletypeExecutable } from "@/icons/lib/FiletypeExecutable";
import { FiletypeImage } from "@/icons/lib/FiletypeImage";
import { FiletypeOther } from "@/icons/lib/FiletypeOther";
import { FiletypePdf } from "@/icons/lib/FiletypePdf";
import { FiletypePpt } from "@/icons/lib/FiletypePpt";
import { FiletypeTxt } from "@/icons/lib/FiletypeTxt";
import { FiletypeVideo } from "@/icons/lib/FiletypeVideo";
import { FiletypeXls } from "@/icons/lib/FiletypeXls";
import { FiletypeZip } from "@/icons/lib/FiletypeZip";
import { DesignToken } from "../tokens/design-tokens";

/**
 * No two classes share an icon or a color. For example, `pdf` gives `FiletypePdf` and
 * `SurfaceAvatarMain2`.
 */
const LOOKS: Record<FileTypeClass, { icon: IconComponent; color: DesignToken }> = {
  code: { icon: FiletypeCode, color: DesignToken.SurfaceAvatarMain3 },
  image: { icon: FiletypeImage, color: DesignToken.SurfaceAvatarMain11 },
  video: { icon: FiletypeVideo, color: DesignToken.SurfaceAvatarMain5 },
  pdf: { icon: FiletypePdf, color: DesignToken.SurfaceAvatarMain2 },
  doc: { icon: FiletypeTxt, color: DesignToken.SurfaceAvatarMain7 },
  sheet: { icon: FiletypeXls, color: DesignToken.SurfaceAvatarMain4 },
  presentation: { icon: FiletypePpt, color: DesignToken.SurfaceAvatarMain12 },
  audio: { icon: FiletypeAudio, color: DesignToken.SurfaceAvatarMain6 },
  archive: { icon: FiletypeZip, color: DesignToken.SurfaceAvatarMain9 },
  executable: { icon: FiletypeExecutable, color: DesignToken.SurfaceAvatarMain13 },
  other: { icon: FiletypeOther, color: DesignToken.SurfaceInvertDisabled },
};

/**
 * Returns the component for the caller to render, not an element.
 */
export const fileTypeIcon = (type: FileTypeClass): IconComponent => LOOKS[type].icon;
/**
 * Returns a design token, which has to go through `cssVar` before it can serve as a CSS color.
 */
export const fileTypeColor = (type: FileTypeClass): DesignToken => LOOKS[type].color;
