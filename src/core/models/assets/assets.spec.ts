import { Culture } from '#base/culture';
import { AppAssets } from './app-assets';
import {
  CardIllustrations,
  PageHeaderIllustrations,
  TimelineSpecialIllustrations,
} from './illustrations';
import { FeatureButtonImages, IntroductionScreenImages } from './introduction-images';
import { PracticeProfileAssets } from './practice-profile-assets';

const LARGEST_FILE = 60_000;

const paths = [
  AppAssets,
  CardIllustrations,
  FeatureButtonImages,
  IntroductionScreenImages,
  PageHeaderIllustrations,
  PracticeProfileAssets,
  TimelineSpecialIllustrations,
]
  .flatMap((map) => Object.values<string>(map))
  .flatMap((path) => Object.values(Culture).map((tag) => path.replace('{{CULTURE}}', tag)));

describe('asset maps', () => {
  it.each([...new Set(paths)])('%s is a small picture of the size that it names', async (path) => {
    const file = await (await fetch(path)).blob();
    expect(file.size).toBeLessThan(LARGEST_FILE);

    const picture = new Image();
    picture.src = URL.createObjectURL(file);
    await picture.decode();
    URL.revokeObjectURL(picture.src);

    const [, width, height] = /(\d+)x(\d+)\.\w+$/.exec(path) ?? [];
    if (width) {
      expect([picture.naturalWidth, picture.naturalHeight]).toEqual([+width, +height]);
    }
  });
});
