/*
 * Shows an attached picture and falls back to an icon once the browser reports that it can't load
 * it. Both carry the same label, and the loader lies over the picture only while it uploads and
 * hasn't failed.
 */
import { useState } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Image } from "@/icons/lib/Image";
import styles from "./ImageTile.module.css";

interface ImageTileProps {
  alt: string;
  url?: string;
  isStatusUploading?: boolean;
}

export function ImageTile({ alt, url, isStatusUploading = false }: ImageTileProps) {
  // Set by the image's error event, and nothing sets it back while the tile stays mounted.
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <div className={styles.tile}>
      {hasFailed ? (
        <Icon source={Image} size="large" color={DesignToken.ContentBasicSecondary} aria-label={alt} />
      ) : (
        <img className={styles.image} src={url} alt={alt} onError={() => setHasFailed(true)} />
      )}
      {isStatusUploading && !hasFailed && (
        <span className={styles.overlay}>
          <Loader size="lg" />
        </span>
      )}
    </div>
  );
}
