import { BaseSequencer, type TestSpecification } from 'vitest/node';

/**
 * Starts the tests in `tests/` first: they play whole games, and one that starts late would hold up the end of the run.
 * Without this, the largest files come first when Vitest has no times from an earlier run.
 */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isLong = ({ moduleId }: TestSpecification): number => Number(moduleId.includes('/tests/'));
    return (await super.sort(files)).sort((a, b) => isLong(b) - isLong(a));
  }
}
