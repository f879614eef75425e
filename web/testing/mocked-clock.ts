if (!("Temporal" in globalThis)) await import("temporal-polyfill/global");

// The native `Temporal` reads the system's clock. A mocked one replaces only `Date`, so `Temporal.Now` asks that.
const { Now } = Temporal;
const now = (timeZone: Temporal.TimeZoneLike = Now.timeZoneId()) => Now.instant().toZonedDateTimeISO(timeZone);

Object.assign(Now, {
  instant: () => Temporal.Instant.fromEpochMilliseconds(Date.now()),
  zonedDateTimeISO: now,
  plainDateTimeISO: (timeZone) => now(timeZone).toPlainDateTime(),
  plainDateISO: (timeZone) => now(timeZone).toPlainDate(),
  plainTimeISO: (timeZone) => now(timeZone).toPlainTime(),
} satisfies Partial<typeof Now>);

export {};
