import { Showcase } from '#/components/typography/Showcase';
import {
  ButtonBordered,
  ButtonLarge,
  ButtonLargePrimary,
  ButtonLargeSecondary,
  ButtonMedium,
  ButtonMediumPrimary,
  ButtonMediumSecondary,
  ButtonRounded,
  ButtonSmall,
  ButtonSmallPrimary,
  ButtonSmallSecondary,
} from './Buttons';

const samples = {
  ButtonRounded,
  ButtonBordered,
  ButtonSmall,
  ButtonSmallPrimary,
  ButtonSmallSecondary,
  ButtonMedium,
  ButtonMediumPrimary,
  ButtonMediumSecondary,
  ButtonLarge,
  'ButtonLargePrimary with a caption that is too long to fit on one line': ButtonLargePrimary,
  ButtonLargeSecondary,
};

export const ButtonTypography = () => (
  <Showcase title="Button Typography">
    {Object.entries(samples).map(([name, Sample]) => (
      <Sample key={name} buttonTitle={name} />
    ))}
  </Showcase>
);
