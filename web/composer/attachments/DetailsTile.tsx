/*
 * Draws a file as a coloured icon with its name and a second line of text. The file type supplies
 * the colour and the default icon, and the caller can override the icon and the second line.
 */
import { fileTypeColor, fileTypeIcon } from "@/design-system/file-type/file-type-look";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { FileTypeClass } from "@/foundation/files/file-type";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./DetailsTile.module.css";

interface DetailsTileProps {
  fileName: string;
  /**
   * Shown in capitals when there is no description, so "pdf" reads "PDF".
   */
  extension: string;
  /**
   * Still sets the background colour when `icon` is given.
   */
  fileType: FileTypeClass;
  /**
   * Puts a loader in place of the icon, even of one passed in.
   */
  isStatusUploading?: boolean;
  /**
   * An empty string counts as a description and leaves the second line blank; leave it undefined
   * to get the extension.
   */
  description?: string;
  /** Replaces the icon of the file type. */
  icon?: IconComponent;
}

export function DetailsTile({
  fileName,
  extension,
  fileType,
  isStatusUploading = false,
  description,
  icon = fileTypeIcon(fileType),
}: DetailsTileProps) {
  return (
    <div className={styles.tile}>
      <span className={styles.icon} style={{ background: cssVar(fileTypeColor(fileType)) }}>
        {isStatusUploading ? (
          <Loader size="sm" />
        ) : (
          <Icon source={icon} size="large" color={DesignToken.ContentLockedWhite} />
        )}
      </span>
      <span className={styles.texts}>
        <Text bold className={styles.name}>
          {fileName}
        </Text>
        <Text size="xs">{description ?? extension.toUpperCase()}</Text>
      </span>
    </div>
  );
}
