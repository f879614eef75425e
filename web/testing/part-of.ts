/** Stands in a mock for an object of which the test needs only a part. The names in it are still checked. */
export const partOf = <Whole>(part: Partial<NoInfer<Whole>>): Whole => part as Whole;
