/** Some services keep flags as the texts "1" and "0". @public */
export const booleanNumericFlag = {
  read: (value: unknown): boolean => value === "1",
  write: (value: boolean): "1" | "0" => (value ? "1" : "0"),
};
