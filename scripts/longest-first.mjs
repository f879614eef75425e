import { BaseSequencer } from "vitest/node";

/** Tests every example of the gallery, which its size doesn't tell. */
const LONG_FILE = /\/gallery\/examples\.test\.tsx$/;

/** Larger files run first, and this small one before them: as the last, it would run alone for most of a minute. */
export class LongestFirst extends BaseSequencer {
  /**
   * @override
   * @param {Parameters<BaseSequencer["sort"]>[0]} files
   */
  async sort(files) {
    const sorted = await super.sort(files);
    const isLong = (/** @type {typeof sorted[number]} */ { moduleId }) => LONG_FILE.test(moduleId);
    return [...sorted.filter(isLong), ...sorted.filter((file) => !isLong(file))];
  }
}
