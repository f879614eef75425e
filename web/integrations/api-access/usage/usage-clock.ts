/** API usage is always reported in the viewer's own time zone. */
export const getTimezone = (): string => Temporal.Now.timeZoneId();

export const getToday = (): Temporal.PlainDate => Temporal.Now.plainDateISO();
