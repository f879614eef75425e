import { Fragment } from "react";

interface FilterTooltipProps {
  /** What the filter asks for, as in "Team is". */
  label?: string;
  values: readonly string[];
  conjunction?: "or" | "and";
}

/** Everything that a filter is set to. */
export function FilterTooltip({ label, values, conjunction = "or" }: FilterTooltipProps) {
  return (
    <>
      {label && (
        <>
          {label}:<br />
        </>
      )}
      {values.map((value, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two of them can have the same name.
        <Fragment key={index}>
          <strong>{value}</strong>
          {index < values.length - 1 && (
            <>
              {` ${conjunction}`}
              <br />
            </>
          )}
        </Fragment>
      ))}
    </>
  );
}
