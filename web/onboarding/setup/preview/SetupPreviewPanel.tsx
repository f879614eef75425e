/*
 * Draws the preview that a step has declared, with a caption and a themed background around it.
 * The preview's `type` selects the body, and its optional layout fields select the classes of the
 * panel. The widget body takes its settings from context instead of the preview object, so it
 * needs a WidgetPreviewConfigProvider above the panel.
 */
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import type { ActivePreview } from "../setup-store";
import { AssetPreview } from "./AssetPreview";
import { ChannelPile } from "./channel-pile/ChannelPile";
import { IntentOverview } from "./intent-overview/IntentOverview";
import { getPreviewBackground } from "./preview-background";
import { ReplyIdentityCard } from "./ReplyIdentityCard";
import styles from "./SetupPreviewPanel.module.css";
import { SetupWidgetPreview } from "./SetupWidgetPreview";

function renderBody(preview: ActivePreview) {
  // A type without a case here would return undefined and leave the body empty, so a new kind of
  // preview needs its own case.
  switch (preview.type) {
    case "widget":
      return <SetupWidgetPreview />;
    case "asset":
      return <AssetPreview {...preview} />;
    case "channels":
      return <ChannelPile channels={preview.channels} />;
    case "intent-overview":
      return <IntentOverview {...preview} />;
    case "reply-identity":
      return <ReplyIdentityCard displayName={preview.displayName} />;
  }
}

/** The column beside a set-up step. */
export function SetupPreviewPanel({ preview }: { preview: ActivePreview }) {
  const background = useThemedAsset(getPreviewBackground());
  // Not every kind of preview declares these fields. The `in` check narrows the union first, and a
  // missing field gives false, which adds no class.
  const noPadding = "noPadding" in preview && preview.noPadding;
  const anchorBottom = "anchorBottom" in preview && preview.anchorBottom;
  const isAtBottom = "verticalAlign" in preview && preview.verticalAlign === "bottom";
  // A missing or empty text leaves the caption out altogether.
  const pillText = "pillText" in preview && preview.pillText;
  return (
    <aside
      aria-label="Preview"
      className={classNames(
        styles.panel,
        noPadding && styles["panel--no-padding"],
        anchorBottom && styles["panel--anchored"],
        isAtBottom && styles["panel--bottom"],
      )}
      style={{ "--setup-preview-background": `url("${background}")` }}
    >
      {pillText && (
        <Text size="sm" semiBold customColor={cssVar(DesignToken.ContentBasicSecondary)} className={styles.caption}>
          {pillText}
        </Text>
      )}
      <div className={styles.body}>{renderBody(preview)}</div>
    </aside>
  );
}
