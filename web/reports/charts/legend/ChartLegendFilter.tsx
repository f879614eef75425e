import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./ChartLegend.module.css";

/** The values of one filter of a series: the first, and the others behind a badge. */
export function ChartLegendFilter({ values, loading }: { values?: readonly string[] | null; loading?: boolean }) {
  if (loading) return <SkeletonText animated width="100%" height={20} />;
  if (!values?.length) return null;
  const badge = (
    <Text as="button" type="button" size="xs" aria-label={values.join(" or ")} className={styles.filter__more}>
      +{values.length - 1}
    </Text>
  );
  return (
    <Text as="div" size="sm" className={styles.filter}>
      {values[0]}
      {values.length > 1 && (
        <Tooltip portal kind="invert" placement="top" hoverOnDelay={400} triggerRenderer={badge}>
          {values.map((value, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two teammates can have the same name.
            <div key={index}>
              {value} {index < values.length - 1 && <span className={styles.filter__or}>or</span>}
            </div>
          ))}
        </Tooltip>
      )}
    </Text>
  );
}
