/*
 * Draws a file as an icon beside its name and extension, and picks the element around them from
 * its props. The look is built once as `content`; the root is then a download link, a button or a
 * plain box. Nothing is kept between renders.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { safeLink } from "@/foundation/links/safe-link";
import { cssVar } from "@/foundation/react/css-var";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./FileCard.module.css";

interface FileCardProps {
  icon: IconComponent;
  name: string;
  extension: string;
  className?: string;
  loading?: boolean;
  /** Untrusted. If the URL is unsafe, the card isn't a link. */
  href?: string;
  backgroundColor?: DesignToken;
  onClick?: () => void;
  disabled?: boolean;
}

export function FileCard({
  icon,
  name,
  extension,
  className,
  loading = false,
  href,
  backgroundColor,
  onClick,
  disabled = false,
}: FileCardProps) {
  // A disabled card drops its URL here, so it can't turn into a link below, whatever `href` holds.
  const url = disabled ? null : safeLink(href);
  const isIdle = loading || disabled;
  // Empty parts are filtered out before joining: "report" and "PDF" give "Download report.PDF",
  // while a name without an extension gets no trailing dot.
  const root = {
    className: classNames(styles.card, disabled && styles.disabled, className),
    "aria-label": `Download ${[name, extension].filter(Boolean).join(".")}`,
  };
  const content = (
    <>
      <span className={styles.icon} style={backgroundColor && { background: cssVar(backgroundColor) }}>
        {loading ? (
          <Loader size="md" className={styles.loader} />
        ) : (
          <Icon source={icon} size="large" color={DesignToken.ContentLockedWhite} data-testid="file-message-icon" />
        )}
      </span>
      <span className={styles.texts}>
        <Text bold className={styles.name}>
          {name}
        </Text>
        {extension && <Text size="xs">{extension}</Text>}
      </span>
    </>
  );
  // The link comes first: with a usable URL, `onClick` isn't attached and `loading` only swaps the
  // icon for the loader.
  if (url) {
    return (
      <a {...root} href={url} target="_blank" rel="noopener noreferrer" download>
        {content}
      </a>
    );
  }
  return onClick ? (
    <button {...root} type="button" disabled={isIdle} onClick={onClick}>
      {content}
    </button>
  ) : (
    <div className={root.className}>{content}</div>
  );
}
