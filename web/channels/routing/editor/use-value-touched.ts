import { range } from "es-toolkit";
import { useState } from "react";

/** Which rows of a condition show their errors. A forced validation or a save attempt marks the rows that exist then. */
export function useValueTouched(forceValidateCounter: number, submitCount: number, count: number) {
  const [touched, setTouched] = useState<number[]>([]);
  const validations = forceValidateCounter + submitCount;
  const [seenValidations, setSeenValidations] = useState(validations);
  if (validations !== seenValidations) {
    setSeenValidations(validations);
    setTouched(range(count));
  }
  return {
    isTouched: (index: number) => touched.includes(index),
    markTouched: (index: number) => setTouched((rows) => (rows.includes(index) ? rows : [...rows, index])),
    reindexOnRemove: (index: number) =>
      setTouched((rows) => rows.filter((row) => row !== index).map((row) => (row > index ? row - 1 : row))),
  };
}
