/*
 * Renders one form as a collapsible card, with its team, creation date and totals above its
 * fields, and buttons to edit, export or fold it. The team name is looked up once by the card's
 * group id and then reused in the title, the metrics, the CSV heading and the file name. The
 * figures arrive already computed in `card`, while `request` supplies the form type, the time zone
 * and the days covered.
 */
import { snakeCase } from "es-toolkit";
import { useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ExpandButton } from "@/design-system/expand-button/ExpandButton";
import { Text } from "@/design-system/text/Text";
import { csvFromMatrix } from "@/foundation/files/csv";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Edit } from "@/icons/lib/Edit";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import type { ChatFormsResult } from "@/services/reports/chat-reports.types";
import { getRequestDays } from "../../cards/breakdown/breakdown-rows";
import { ChartCard } from "../../cards/ChartCard";
import { ExportCsvButton } from "../../cards/ExportCsvButton";
import { useReportDirectory } from "../../directories/report-directory";
import { onMiddleClick, useReportLinkClick } from "../../links/use-report-link-click";
import { formatReportDate, ReportDateFormat } from "../../report-dates";
import { ReportName } from "../../report-names";
import styles from "./ChatForms.module.css";
import { FormFieldBlock } from "./FormFieldBlock";
import { FORM_TITLES, type FormCardData, toFormCsvRows } from "./form-figures";
import { formatCount, formatRate, PLACEHOLDER } from "./form-format";

/**
 * Renders a `dt` and `dd` pair, so it has to sit inside a `dl`. Children must be a string, which
 * makes callers format numbers and missing values first.
 */
function Metric({ label, children }: { label: string; children: string }) {
  return (
    <div>
      <Text as="dt" size="sm" className={styles.muted}>
        {label}
      </Text>
      <Text as="dd" bold className={styles.metric__value}>
        {children}
      </Text>
    </div>
  );
}

interface FormCardProps {
  card: FormCardData;
  request: ChatFormsResult["request"];
  /**
   * Handed on to the field blocks too, so the card and its fields show or hide the rate together.
   */
  showCompletionRate: boolean;
}

export function FormCard({ card, request, showCompletionRate }: FormCardProps) {
  const [isExpanded, setIsExpanded] = useState(true);
  // Ties the expand button to the fields container through `aria-controls`. A generated id stays
  // unique although several cards share the page.
  const fieldsId = useId();
  const { teams = [] } = useReportDirectory();
  const { form_type: formType, timezone } = request;
  // An empty directory is loading or has failed to load, which doesn't mean that the team was removed.
  const teamName =
    teams.find(({ id }) => id === card.groupId)?.name ?? (teams.length > 0 ? "Removed team" : `Team ${card.groupId}`);
  // The timestamp is parsed to milliseconds and shown in the report's time zone, which can change
  // the day: 23:30 UTC on 1 March is already 2 March at UTC+2. A form without a creation date gets
  // the dash, in the card and in the CSV alike.
  const createdOn = card.createdAt
    ? formatReportDate(Date.parse(card.createdAt), ReportDateFormat.DayMonthYearLong, timezone)
    : PLACEHOLDER;
  const { from, to } = getRequestDays(request);
  const canEdit = usePermission(Permission.ManageChatBasicRules);
  const settingsPath = formType === "pre_chat" ? SettingsPaths.FORMS_PRE_CHAT : SettingsPaths.FORMS_POST_CHAT;
  // The link carries the group id as a query parameter. The same handler serves the middle button,
  // for which browsers fire `auxclick` instead of `click`.
  const edit = useReportLinkClick(`${settingsPath}?group=${card.groupId}`);

  // Collapsing hides the fields instead of unmounting them, so sort orders and revealed answers
  // survive, and `aria-controls` keeps pointing at an existing element. The CSV is built in a
  // callback, from the full card data, whatever is sorted or collapsed on screen. A pre-chat form
  // of "Sales Team" gets a file name that starts with `pre_chat_form_sales_team_` and ends with
  // the two days.
  return (
    <ChartCard
      title={`${FORM_TITLES[formType]}: ${teamName}`}
      headerMargin={false}
      legend={
        <>
          <dl className={styles.metrics}>
            <Metric label="Created on">{createdOn}</Metric>
            <Metric label="Team">{teamName}</Metric>
          </dl>
          <div className={styles.metrics__separator} />
          <dl className={styles.metrics}>
            <Metric label="Responses">{formatCount(card.responses)}</Metric>
            <Metric label="Displays">{formatCount(card.impressions)}</Metric>
            {showCompletionRate && <Metric label="Completion rate">{formatRate(card.completionRate)}</Metric>}
          </dl>
        </>
      }
      headerRight={
        <div className={styles.actions}>
          {canEdit && (
            <Button
              kind="plain"
              size="sm"
              icon={Edit}
              aria-label="Edit form"
              tooltipContent="Edit form"
              onClick={edit.onClick}
              onAuxClick={onMiddleClick(edit.onClick)}
            />
          )}
          <ExportCsvButton
            iconOnly
            source="form_card"
            reportName={ReportName.ChatForms}
            filename={[formType, "form", snakeCase(teamName), from, to].join("_")}
            getCsv={() => csvFromMatrix(toFormCsvRows(card, { formType, from, to, teamName, createdOn }))}
          />
          <ExpandButton
            expanded={isExpanded}
            aria-controls={fieldsId}
            tooltipContent={isExpanded ? "Collapse form" : "Expand form"}
            onClick={() => setIsExpanded(!isExpanded)}
          />
        </div>
      }
      breakdown={
        <div id={fieldsId} hidden={!isExpanded}>
          {card.fields.map((field) => (
            <FormFieldBlock key={field.fieldId} {...{ field, showCompletionRate }} />
          ))}
          {card.fields.length === 0 && (
            <div className={styles.field}>
              <Text className={styles.muted}>This form has no fields.</Text>
            </div>
          )}
        </div>
      }
    />
  );
}
