/*
 * Shows a "Preview" tag above a document. Unless the document is a file, the tag explains itself
 * in a tooltip and the document's address follows as a link.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Link } from "@/design-system/link/Link";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { safeLink } from "@/foundation/links/safe-link";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import type { SourceDocument } from "@/services/knowledge/knowledge.types";
import styles from "./PreviewTag.module.css";

interface PreviewTagProps {
  /** The document that is shown. */
  skill: SourceDocument;
  isFile?: boolean;
}

/**
 * Shared by both branches below: plain for a file, and as the tooltip's trigger otherwise.
 */
const tag = <Tag leftNode={<Icon source={VisibilityOn} size="small" />}>Preview</Tag>;

export function PreviewTag({ skill, isFile = false }: PreviewTagProps) {
  if (isFile) return <div className={styles.line}>{tag}</div>;
  // The checked address goes into the href, while the label shows the document's own. When the
  // check returns nothing, the link is left out and the tag stays.
  const url = safeLink(skill.url);
  return (
    <div className={styles.line}>
      <Tooltip kind="invert" placement="right" portal focusableTrigger triggerRenderer={tag}>
        This is a text-only preview. Formatting and layout may differ from the original.
      </Tooltip>
      {url && (
        <Link
          bold
          href={url}
          target="_blank"
          rel="noopener noreferrer"
          aria-label={`Preview url link: ${skill.url}`}
          className={styles.address}
        >
          {skill.url}
        </Link>
      )}
    </div>
  );
}
