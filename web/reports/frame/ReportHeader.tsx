/*
 * Renders the top of a report: title, optional explanation, actions, banners and filters. It also
 * offers an empty element beside the title through context, so that the time zone control can be
 * placed there from deeper in the tree. When saved views are enabled, the name of the current one
 * takes the place of the title.
 */
import { type ReactNode, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { PageHeader } from "@/design-system/page/Page";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { DateRange } from "@/foundation/format/date-range";
import { Info } from "@/icons/lib/Info";
import { ReportsBannerPortal } from "../banners/ReportsBannerPortal";
import { ReportHeaderTimezoneSlot } from "../filters/bar/ReportTimezone";
import type { RoutedReportName } from "../report-names";
import { SavedViewActions, type SavedViewActionsProps } from "../saved-views/SavedViewActions";
import { useCurrentSavedView } from "../saved-views/saved-view-params";
import styles from "./ReportHeader.module.css";
import { ShareReportButton } from "./ShareReportButton";

export interface ReportHeaderProps {
  /**
   * Still names the report in the info button's label when a saved view's name is displayed
   * instead.
   */
  title: string;
  /** A line under the title. */
  description?: string;
  /** Without it there is no share control. */
  reportName?: RoutedReportName;
  /** The range on screen, which a shared link spells out. */
  shareRange?: DateRange;
  /**
   * Removes the share control even when reportName is given.
   */
  hideShare?: boolean;
  /** Explains the report. */
  tooltip?: ReactNode;
  /**
   * Comes first among the actions, before sharing and saved views.
   */
  rightNode?: ReactNode;
  /**
   * Turns on the saved view actions and lets the view's name replace the title. Without it the
   * title stays, even if a view is open.
   */
  savedViewActionProps?: SavedViewActionsProps;
}

/** Its children are the filters bar. */
export function ReportHeader(props: ReportHeaderProps & { scrolled?: boolean; children?: ReactNode }) {
  const { title, reportName, shareRange, hideShare, tooltip, rightNode, savedViewActionProps, scrolled, children } =
    props;
  // May be undefined or lack a name, in which case the heading falls back to the title.
  const view = useCurrentSavedView();
  // Held in state rather than a ref, because the element exists only after the first render.
  // Setting it renders again and passes the element to the context, which holds null until then.
  const [slot, setSlot] = useState<HTMLElement | null>(null);
  return (
    <ReportHeaderTimezoneSlot value={slot}>
      <PageHeader
        className={classNames(styles.header, scrolled && styles["header--scrolled"])}
        title={(savedViewActionProps && view?.name) ?? title}
        description={props.description}
        titleAdornment={
          <>
            {tooltip && (
              <Tooltip
                portal
                kind="invert"
                placement="right"
                triggerRenderer={
                  <button type="button" aria-label={`About ${title}`} className={styles.header__info}>
                    <Icon source={Info} size={20} color={DesignToken.ContentBasicSecondary} />
                  </button>
                }
              >
                {tooltip}
              </Tooltip>
            )}
            <div ref={setSlot} />
          </>
        }
        actions={
          <>
            {rightNode}
            {reportName && !hideShare && <ShareReportButton reportName={reportName} range={shareRange} />}
            {savedViewActionProps && <SavedViewActions {...savedViewActionProps} />}
          </>
        }
      >
        <ReportsBannerPortal portalId="header" />
        {children && <div className={styles.header__filters}>{children}</div>}
      </PageHeader>
    </ReportHeaderTimezoneSlot>
  );
}
