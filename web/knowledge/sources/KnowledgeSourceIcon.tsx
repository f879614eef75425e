/*
 * Picks an icon by the source's type. Files are handed on to `FileSourceIcon`, the others get a
 * fixed drawing, and an unmatched type falls to the default, so no string is left without an icon.
 */
import { Icon, type IconSize } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Messages } from "@/icons/lib/Messages";
import { Search } from "@/icons/lib/Search";
import { TextFields } from "@/icons/lib/TextFields";
import { World } from "@/icons/lib/World";
import { FileSourceIcon } from "./FileSourceIcon";

interface KnowledgeSourceIconProps {
  sourceType: string;
  name: string;
  fileType?: string;
  size?: IconSize;
}

/** The icon of a knowledge source. */
export function KnowledgeSourceIcon({ sourceType, name, fileType, size }: KnowledgeSourceIconProps) {
  switch (sourceType) {
    case "file":
      // A given type wins over the name's ending: "report.pdf" alone yields "PDF", with `fileType`
      // "PPTX" it yields "PPTX". A name without a dot is used whole, since -1 + 1 starts the slice
      // at 0.
      return <FileSourceIcon fileType={fileType ?? name.slice(name.lastIndexOf(".") + 1).toUpperCase()} size={size} />;
    case "article":
      return <Icon source={TextFields} size={size} />;
    case "question_answer":
      return <Icon source={Messages} size={size} color={DesignToken.SurfaceAvatarMain4} />;
    case "web":
      return <Icon source={Search} size={size} color={DesignToken.SurfaceAvatarMain3} />;
    default:
      return <Icon source={World} size={size} color={DesignToken.SurfaceAvatarMain3} />;
  }
}
