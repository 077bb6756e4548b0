/** The colours that say how good a value is: part of the theme, and known where values are judged. */
export const valueColours = {
  colorGreen: '#27AE60',
  colorDanger: '#DF2D4D',
  colorRedWarning: '#FF3F34',
  colorBlackOpacity88: 'rgba(0, 0, 0, 0.88)',
};
