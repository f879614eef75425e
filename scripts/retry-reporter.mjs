/** Prints the tests that passed only on a retry: each has found a race, which a green run would hide. */
export default class RetryReporter {
  onTestRunEnd(/** @type {readonly import("vitest/node").TestModule[]} */ modules) {
    const retried = modules.flatMap((module) =>
      [...module.children.allTests("passed")].filter((test) => test.diagnostic()?.flaky),
    );
    if (retried.length === 0) return;
    console.warn("\nPassed only on a retry:");
    for (const test of retried) {
      console.warn(`  ${test.module.relativeModuleId} > ${test.fullName}`);
      for (const error of test.result().errors ?? []) console.warn(`    ${error.message.split("\n")[0]}`);
    }
  }
}
