import { BaseSequencer, type TestSpecification } from 'vitest/node';

/**
 * Starts the tests that play the game first, those in `tests/` before all others: one that starts late would hold up the
 * end of the run. Without this, the largest files come first when Vitest has no times from an earlier run.
 */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const length = ({ project, moduleId }: TestSpecification): number =>
      Number(project.name === 'playing') + Number(moduleId.includes('/tests/'));
    return (await super.sort(files)).sort((a, b) => length(b) - length(a));
  }
}
