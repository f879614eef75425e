/*
 * Pins the exact texts that the formatters give for numbers, money, shares, durations and metric
 * values, mainly as tables of an input and its text. Many rows sit just beside a limit, where
 * cutting and rounding give different results.
 */
import { describe, expect, it } from "vitest";
import { formatAverageDuration, formatDuration } from "./format-duration";
import { formatMetricValueByUnit } from "./format-metric-value-by-unit";
import { formatMoney, formatMoneyCompact } from "./format-money";
import { formatPercentage } from "./format-percentage";
import { formatToCompact, parseNumbersArray } from "./numbers";

describe("figures", () => {
  // The unit is chosen before the digits are cut: 1999 becomes 1.999 and then 1.9k, while 123.4k
  // has reached 100 and loses its decimal. From 1e12 on there is no unit left, so the text stays
  // at 999B+.
  it.each([
    [999, "999"],
    [1999, "1.9k"],
    [123_400, "123k"],
    [999_999, "999k"],
    [1_500_000, "1.5M"],
    [2.5e9, "2.5B"],
    [-1234, "-1.2k"],
    [1e15, "999B+"],
    [-0, "0"],
    [12.5, "12.5"],
    [Number.NaN, ""],
  ])("shows %d as %s", (value, text) => {
    expect(formatToCompact(value)).toBe(text);
  });

  // 999,999 is below 1e6 and so gets "k", and 999.999 is rounded only after that.
  it("rounds to the nearest where asked, without moving to the next unit", () => {
    expect(formatToCompact(999_999, { roundDown: false })).toBe("1000k");
  });

  it("keeps the last digit of what it cuts", () => {
    expect(formatToCompact(0.29, { showTwoDecimals: true })).toBe("0.29");
  });

  it.each([
    [1234.5, "USD", "$1.23k"],
    [-1234.5, "USD", "-$1.23k"],
    [1234.5, "EUR", "€1.23k"],
    [0, "USD", "$0"],
    [999.999, "USD", "$1000"],
  ])("shows %d %s as %s", (value, currency, text) => {
    expect(formatMoneyCompact(value, currency)).toBe(text);
  });

  it("shows money in full", () => {
    expect(formatMoney(1234.5)).toBe("$1,234.50");
  });

  // The formatters run while the table is built, so the test body only compares texts. The "below"
  // text follows the decimals: 0.04% is under 0.1%, and 0.4% is under 1%.
  it.each([
    [formatPercentage(0.1234), "12.3%"],
    [formatPercentage(1.2), "100%"],
    [formatPercentage(-0.2, "N/A", { clamp: false }), "-20%"],
    [formatPercentage(0.0004, "N/A", { showBelowMinimum: true }), "<0.1%"],
    [formatPercentage(0.004, "N/A", { decimals: 0, showBelowMinimum: true }), "<1%"],
    [formatPercentage(-0.0001, "N/A", { clamp: false }), "0%"],
    [formatPercentage(null), "N/A"],
  ])("shows a share as %s", (text, expected) => {
    expect(text).toBe(expected);
  });

  it.each([
    [3725, "1h 2m"],
    [3600, "1h 0m"],
    [90_061, "1d 1h"],
    [59.9, "59s"],
    [31_536_000, "1y 0mo"],
    [0, "0s"],
    [0.4, "0s"],
    [-1, "N/A"],
  ])("shows %d seconds as %s", (seconds, text) => {
    expect(formatDuration(seconds)).toBe(text);
  });

  // 59.9 becomes 60 first and so fills a minute, while `formatDuration` cuts it to 59s.
  it("rounds an average duration before it is split into units", () => {
    expect([45.7, 59.9, null].map(formatAverageDuration)).toEqual(["46s", "1m 0s", "N/A"]);
  });

  it("picks the form by the unit of a metric", () => {
    expect(formatMetricValueByUnit({ value: "1.25", units: "percentagePoints" })).toBe("1.3 p.p.");
    expect(formatMetricValueByUnit({ value: 0, units: "percentagePoints" })).toBe("");
    expect(formatMetricValueByUnit({ value: 1500, units: "chats" })).toBe("1.5k");
  });

  // Empty texts have to go before the conversion, because `Number("")` is 0.
  it("reads the numbers among texts", () => {
    expect(parseNumbersArray([" 12 ", "", "abc", "0x10", "1e2", "Infinity"])).toEqual([12, 16, 100]);
  });
});
