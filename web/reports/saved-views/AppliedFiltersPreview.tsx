/*
 * Shows the filters held by a set of query parameters as read-only chips. The parameters are
 * parsed into filters, put into words with the help of the report directory, and each description
 * becomes one chip with its first value, the number of values and a tooltip listing them all.
 * Without filters, nothing is rendered, not even the heading.
 */
import { FilterTag } from "@/design-system/filter/FilterTag";
import { Text } from "@/design-system/text/Text";
import { applicationSettingsQuery } from "@/services/fernholt/application-settings.get";
import { useReportDirectory } from "../directories/report-directory";
import { readFilterParams } from "../filters/filter-params";
import styles from "./AppliedFiltersPreview.module.css";
import { describeFilters } from "./describe-filters";

export function AppliedFiltersPreview({ params }: { params: URLSearchParams }) {
  const applied = readFilterParams(params);
  // The settings serve only to name language codes, so they are queried only when a language
  // filter is set. Until they arrive, the codes themselves are shown.
  const { data: helpDesk } = applicationSettingsQuery.useQuery(undefined, { enabled: applied.language !== undefined });
  const filters = describeFilters(applied, useReportDirectory(), helpDesk?.detectedLanguages);
  if (filters.length === 0) return null;
  return (
    <div className={styles.preview}>
      <Text as="div" size="sm" bold>
        Applied filters
      </Text>
      <div className={styles.preview__chips}>
        {filters.map(({ label, icon, values }) => (
          <FilterTag
            key={label}
            readOnly
            kind="primary"
            size="sm"
            {...{ label, icon }}
            value={values[0]}
            totalOptions={values.length}
            tooltipContent={values.join(", ")}
          />
        ))}
      </div>
    </div>
  );
}
