export { ImageSlider, SliderProgressBar } from '#/components/sliders/Sliders';
