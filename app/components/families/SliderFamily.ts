export { ImageSlider, SliderProgressBar } from '../sliders/Sliders';
